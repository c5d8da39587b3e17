// The windows that scripts make and change by number, and the way to the windows of NPCs.
#pragma once

#include <map>

#include "base/Singleton.h"
#include "engine/scene/sprite.h"

/// An unknown number, or that of a node without the asked-for property, changes nothing and gives -1 or false.
class GUI : public Singleton<GUI> {
 public:
  // The register. The scripts are told each name and its number.
  long addUi(engine::Str name, long number, engine::Node* node);  // the first node of a number stays
  long addUi(engine::Str name, engine::Node* node);
  long addUi(long number, engine::Node* node) { return addUi("AttachParent", number, node); }
  long addUi(engine::Node* node) { return addUi("AttachParent", node); }
  engine::Node* findTarget(long number) const;

  int makeRGBA(int r, int g, int b, int a);
  long createWindow(long parent, engine::Str name, engine::Str image, int x, int y);
  long createImage(long parent, engine::Str name, engine::Str file, int x, int y);  // "": an empty one
  void windowRemove(long number);                                                   // forgets what stands in it too

  void windowSetVisible(long number, bool visible);
  void windowSetPos(long number, int x, int y);
  void windowSetAnchorPos(long number, int x, int y);
  void windowSetCloseable(long number, bool closeable);
  void windowSetCloseOffset(long number, int x, int y);
  void windowSetSize(long number, int width, int height);
  void windowSetImage(long number, engine::Str file);
  void windowSetZOrder(long number, int z);
  bool windowIsVisible(long number);
  long windowGetParent(long number);
  long windowGetChildCount(long number);
  long windowGetPosX(long number);
  long windowGetPosY(long number);
  long windowGetSizeWidth(long number);
  long windowGetSizeHeight(long number);

  /// The number of the NPC decides which window opens; some numbers drive an open one. No content closes it.
  void createNPCWnd(long parent, engine::Str name, engine::Str title, unsigned short npc, engine::Str content);
  void createNPCInputWnd(short npc, engine::Str title, engine::Str command, engine::Str prompt);
  bool readsMarkup();  // are the pages of NPCs shown by a classic interface?

 private:
  long place(long parent, engine::Str name, engine::RefPtr<engine::Node> node, int x, int y);
  long ask(long number, auto question) const;

  std::map<long, engine::RefPtr<engine::Node>> windows_;
  long nextNumber_ = 100;
};
