// The layout files and pictures that ship with the program.
#include "engine/ui/layoutfile.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "engine/io/files.h"
#include "support/LogLines.h"

using namespace engine;
using testing::IsEmpty;

// Walks the whole package, so a newly shipped layout is covered without being listed here. A load
// fails the test if it returns false or if it writes to the log.
TEST(Layouts, LoadWithoutAFaultAndWithAllTheirPictures) {
  const std::filesystem::path package = Files::packagePath();
  int count = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(package)) {
    // The path is taken from the package on, so that folders above it cannot match. Only the
    // beginning of the text is compared: csbMobile/main/a.json passes as well as csb/a.json.
    const bool isLayout = entry.path().lexically_relative(package).string().starts_with("csb");
    if (!isLayout || entry.path().extension() != ".json" || entry.path().filename() == "common.json") continue;
    // A log of its own for each file, opened before the load, ties every line to the path that is
    // printed with it.
    const LogLines log;
    EXPECT_TRUE(LayoutFile::load(entry.path().lexically_relative(package).string())) << entry.path();
    EXPECT_THAT(log.all(), IsEmpty()) << entry.path();
    ++count;
  }
  // An empty package would pass the loop without one check; at least six layouts have to have been
  // tried.
  EXPECT_GT(count, 5);
}

// A layout and the paths of the nodes wanted in it. Slashes go down from parent to child, and some
// paths end in a colon and a word such as text or scroll; they reach LayoutFile::check as written.
struct Named {
  const char* file;
  std::vector<std::string> nodes;
};

// Loading alone would not notice a renamed node, so the paths are listed here. Whoever renames a
// node in one of these layouts has to change the list with it.
TEST(Layouts, OfTheEntryScreensHoldTheNodesThatTheProgramLooksFor) {
  // The names end in .csb, while the test above finds .json files on the disk. In cpassPanel the
  // path of otherPanel ends in a blank, which belongs to the name asked for; trimming it would ask
  // for another node.
  const Named files[] = {
      {"csbMobile/main/mainMenu/MainScene.csb",
       {"main_bg/eyel:image",
        "main_bg/eyer:image",
        "main_bg/forg:image",
        "main_bg/snow:image",
        "main_bg/mainBarNode/spr:image",
        "back:widget",
        "notice/img",
        "loginPanel/accPanel:widget",
        "loginPanel/passPanel:widget",
        "loginPanel/play/img3",
        "loginPanel/register/img3",
        "loginPanel/changepass/img3",
        "registerPanel/accPanel",
        "registerPanel/passPanel",
        "registerPanel/cpassPanel",
        "registerPanel/textInfo:text",
        "registerPanel/surePanel/img3",
        "registerPanel/closePanel/img3",
        "registerPanel/quitPanel/img3",
        "cpassPanel/accPanel",
        "cpassPanel/passPanel",
        "cpassPanel/newPanel",
        "cpassPanel/otherPanel ",
        "cpassPanel/surePanel/img3",
        "cpassPanel/quitPanel/img3",
        "noticePanel/closePanel/img3",
        "noticePanel/confirm:widget",
        "noticePanel/openLayout/openBtn:widget",
        "noticePanel/updateLayout/updateBtn",
        "noticePanel/mergeLayout/mergeBtn",
        "noticePanel/serviceLayout/serviceBtn",
        "noticePanel/openPanel:scroll",
        "noticePanel/updatePanel:scroll",
        "noticePanel/mergePanel:scroll",
        "noticePanel/servicePanel:scroll",
        "cpanelType/panel1/img",
        "cpanelType/panel2/img",
        "cpanelLogin/inputAccout",
        "cpanelLogin/inputPassword",
        "cpanelLogin/panelLogin/img",
        "cpanelLogin/panelReg/img",
        "cpanelLogin/panelFpass",
        "cpanelLogin/panelAuto/img",
        "cpanelLogin/panelClose/img3",
        "cpanelForget/inputAccout",
        "cpanelForget/inputCode",
        "cpanelForget/inputPassword",
        "cpanelForget/panelLogin/img",
        "cpanelForget/panelCode/img",
        "cpanelForget/panelCode2/text:text",
        "cpanelForget/panelClose/img3",
        "cpanelReg/inputAccout",
        "cpanelReg/inputCode",
        "cpanelReg/inputPassword",
        "cpanelReg/panelLogin/img",
        "cpanelReg/panelLogin2/img",
        "cpanelReg/panelCode/img",
        "cpanelReg/panelCode2/text:text",
        "cpanelReg/panelClose/img3"}},
      {"csbMobile/main/area/AreaLayer.csb",
       {"panel/view:scroll", "panel/viewArea:scroll", "panel/clonePanel/text:text", "panel/clonePanel/img2",
        "panel/cloneArea/text:text", "panel/cloneArea/img", "panel/cloneArea:layout", "panel/lastText:text",
        "panel/localText:text", "panel/panelSure/img"}},
      {"csbMobile/main/role/RoleScene.csb",
       {"main_bg/roleNode",
        "main_bg/ani:image",
        "main_bg/label_server:text",
        "infoNode/e_ani:image",
        "infoNode/choose1/chooseRole:layout",
        "infoNode/choose1/chooseRole/img1:image",
        "infoNode/choose1/chooseRole/img2:image",
        "infoNode/choose1/chooseRole/img3:image",
        "infoNode/choose1/textLv:text",
        "infoNode/choose1/textPro:text",
        "infoNode/choose1/textName:text",
        "infoNode/choose2/chooseRole:layout",
        "infoNode/newRole/img3",
        "infoNode/resumeRole/img3",
        "infoNode/delRole/img3",
        "infoNode/quitRole/img3",
        "infoNode/startGame/img3",
        "createRole/inputName",
        "createRole/sex1/img3",
        "createRole/sex2/img3",
        "createRole/pro1/img3",
        "createRole/pro2/img3",
        "createRole/pro3/img3",
        "createRole/sure/img3",
        "createRole/close/img3",
        "resumeRole/panel1/textName:text",
        "resumeRole/panel1/textLv:text",
        "resumeRole/panel1/textPro:text",
        "resumeRole/panel7/textSex:text",
        "resumeRole/sure/img3",
        "resumeRole/del/img3",
        "resumeRole/close/img3",
        "resumeRole/title:text",
        "delRole/panel/textInfo:text",
        "delRole/panel/sure/img3",
        "delRole/panel/quit/img3",
        "delRole/panel/close/img3"}},
      {"csbMobile/dialog/DialogTip.csb", {"panel/info:text", "panel/sure/img3", "panel/quit/img3"}},
      {"csbMobile/dialog/DialogTip2.csb", {"panel/info:text", "panel/sure/img3"}},
      {"csbMobile/dialog/DialogTipInput.csb", {"panel/info:text", "panel/sure/img3", "panel/inputPanel:widget"}}};
  // The check answers with a list that is empty when nothing is amiss. Matching it against IsEmpty
  // prints the entries on failure, and the loop still goes on to the next layout.
  for (const Named& file : files) EXPECT_THAT(LayoutFile::check(file.file, file.nodes), IsEmpty());
}
