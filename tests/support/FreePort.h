// A port of this machine that nobody listens on, for servers whose number must be known before they start.
#pragma once

int freePort();
