/*
 * Each request starts with an account name, followed by the strings its number calls for, read in
 * a fixed order. The number picks a branch, which puts the question to the World and sends one
 * message back; an unknown number ends the connection instead. Result codes come from the World or
 * from the refusal, and nonzero means failure.
 */
#include "sample/server/entry/Login.h"

namespace sample {

void answerLogin(World& world, Connection& client, int id, Fields fields, int refusal, int gatewayPort) {
  const std::string account = fields.s8();
  // The action runs only when refusal is 0, so a refused request reaches no account, though its
  // fields are read all the same.
  const auto result = [refusal](auto action) { return refusal ? refusal : action(); };
  switch (id) {
    case 10: {  // log in
      const std::string digest = fields.s8(), area = fields.s8();
      if (const int code = result([&] { return world.login(account, digest); })) {
        client.send(Message(17).u8(code));
      } else {
        client.send(Message(17).u8(Done).s16(world.admit(account, area)).u8(1).s8("127.0.0.1").u16(gatewayPort));
      }
      break;
    }
    case 11: {  // register
      const std::string digest = fields.s8();
      client.send(Message(18).u8(result([&] { return world.signUp(account, digest); })).s8(account).s8(""));
      break;
    }
    case 12: {  // register by mobile number
      const std::string digest = fields.s8(), code = fields.s8();
      const auto signUp = [&] { return code == world.verifyCode() ? world.signUp(account, digest) : WrongCode; };
      client.send(Message(18).u8(result(signUp)).s8(account).s8(""));
      break;
    }
    case 14: {  // change the password
      const std::string old = fields.s8(), digest = fields.s8();
      const auto change = [&] {
        // Login serves here as the check of the old password: whatever nonzero code it gives is
        // reported as WrongPassword, and the change is not tried.
        return world.login(account, old) ? WrongPassword : world.changePassword(account, digest);
      };
      client.send(Message(20).u8(result(change)).s8(account).s8(""));
      break;
    }
    case 15: {  // change the password by mobile number
      const std::string code = fields.s8(), digest = fields.s8();
      const auto change = [&] {
        return code == world.verifyCode() ? world.changePassword(account, digest) : WrongCode;
      };
      client.send(Message(21).u8(result(change)).s8(account));
      break;
    }
    case 16:  // send a code to a mobile number
      client.send(refusal ? Message(25).u8(refusal) : Message(22).s8(account).s8(world.verifyCode()));
      break;
    default:
      client.end();
  }
}

}  // namespace sample
