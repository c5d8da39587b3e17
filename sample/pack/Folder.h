// Packs the plain files of a world into the folder that a server offers.
#pragma once

#include <string>
#include <vector>

namespace pack {

/// Of every source it takes
///   config/..json, config/..txt   the tables
///   Mp3/..                        sounds, as they are
///   patch/fonts/.., patch/ui/..   what replaces files of the package
///   NAME.png with NAME.plist      a sheet; NAME may hold folders
///   Map/NAME.txt                  a map, made of the sheets "ground" and "things"
///   names.txt                     sheets that the client asks for by other names: NAME and that of the drawn one, or
///                                 NAME alone for a sheet without pictures
/// and writes the index. False when something is wrong; the log says what.
bool packFolder(const std::vector<std::string>& sources, const std::string& output);

}  // namespace pack
