// The windows that scripts make.
#pragma once

#include "base/Singleton.h"

class GUI : public Singleton<GUI> {};
