// Typed text: who takes it, and what the dispatcher asks and tells them.
#pragma once

#include "engine/base/types.h"

namespace engine {

/// Base of editors of one's own. One taker of text, edit box or delegate, is attached at a time.
struct IMEDelegate {
  virtual ~IMEDelegate();  // a destroyed delegate is detached
  virtual bool attachWithIME();
  virtual bool detachWithIME();
  virtual bool canAttachWithIME() { return true; }
  virtual bool canDetachWithIME() { return true; }
  virtual void didAttachWithIME() {}
  virtual void didDetachWithIME() {}
  virtual std::string getContentText() { return ""; }
  virtual void insertText(const char* /*utf8*/, size_t /*bytes*/) {}
  virtual void deleteBackward() {}
  virtual void controlKey(int /*key*/) {}

  // For the edit box, which is a taker with more to say
  virtual const Node* place() const;               // where its text stands: itself, if it is a node
  virtual bool isAsleep() const { return false; }  // hidden with its window: takes nothing, holds nothing back
  virtual bool ownsTouch(Vec2 /*world*/) const { return true; }          // false: a touch there ends the editing
  virtual bool ownsShortcut(int /*key*/) const { return false; }         // Ctrl and this key are for the editor alone
  virtual void keyTyped(int key, bool repeated, bool ctrl, bool shift);  // by itself calls the two above
  virtual void composing(Str /*utf8*/) {}                                // what the system's input method shows for now
};

namespace TextInput {
// The dispatcher's side
IMEDelegate* attached();
void nextFrame();              // a hidden taker leaves the system's input method alone
void touchBegins(Vec2 world);  // before the touch is dispatched
/// Asked of every press before the listeners get it: is it hidden from them, because it types or edits?
bool holdsBack(int key, bool ctrl, bool alt);
void keyPressed(int key, bool repeated, bool ctrl, bool shift);  // after the listeners
void textTyped(Str utf8);
void composing(Str utf8);  // the system's input method is at work; "" when it is done
void keepComposition();    // what it shows for now has been typed, too: it stays when the player turns elsewhere
void reset();

/// Where the text stands that is being typed, or null.
const Node* place();
/// Is anybody in the midst of a text? Not who has the keyboard but hasn't typed, nor who has erased all of it.
bool isTyping();
/// Touches on this node don't end the typing, wherever the text stands. A modal one gets them all while it is in sight.
void spare(Node* node, bool isModal = false);

/// From a listener: the Enter that it hears isn't meant for the text, and doesn't end the typing.
void goesOn();

// The editors' side
bool isHidden(const Node& node);  // itself, or anything above it
void showCaret(Rect world);       // the input method opens its window beside it
std::string clipboard();
void setClipboard(Str text);
}  // namespace TextInput

}  // namespace engine
