// Draws every picture of the table.   draw SOURCES OUTPUT [BEGINNING OF NAMES]
#include <fcntl.h>
#include <sys/file.h>

#include <atomic>
#include <thread>
#include "painting.h"
#include "template.h"

namespace fs = std::filesystem;

struct Job {
  std::string name, style;
  // Starts as a copy of all shared words, so a template or shape that gets these words finds
  // palette colours and the line's own settings in one place.
  Words words;  // what the line says, over all other words
  // The fallback counts only when the word is absent; a word that is there but is no number gives
  // 0, as strtof does.
  float number(const std::string& word, float otherwise) const {
    auto it = words.find(word);
    return it == words.end() ? otherwise : strtof(it->second.c_str(), nullptr);
  }
  std::string text(const std::string& word) const {
    auto it = words.find(word);
    return it == words.end() ? "" : it->second;
  }
  int w() const { return int(number("w", 32)); }
  int h() const { return int(number("h", 32)); }
};

// One object serves all threads. While they draw, the sources, words and templates are only read;
// what drawing changes, the count and the anchors, is changed under the lock.
struct Artist {
  fs::path sources, table_, output;
  Words words;
  Poses poses;
  std::map<std::string, std::string> templates;
  // Finds the method for a style's name. draw() asks the templates first, so a template file named
  // like one of these styles takes its place.
  std::map<std::string, void (Artist::*)(const Job&)> styles = {
      {"solid", &Artist::solid},      {"figure", &Artist::figure}, {"hero", &Artist::hero},
      {"ground", &Artist::ground},    {"edge", &Artist::edge},     {"chart", &Artist::chart},
      {"painting", &Artist::painting}};
  std::mutex lock;
  int drawn = 0;
  std::map<std::string, std::string> anchors;

  // Members are set up in the order of their declaration, not of this list: sources has to stay
  // declared before poses, which is read from that folder.
  Artist(fs::path table, fs::path to)
      : sources(table.parent_path()), table_(table), output(to), poses((sources / "poses.txt").string()) {
    words.read((sources / "palette.txt").string());
    words.read((sources / "words.txt").string());
    words.readIcons((sources / "icons.txt").string());
    for (auto& file : fs::directory_iterator(sources / "templates")) {
      std::ifstream in(file.path());
      std::stringstream text;
      text << in.rdbuf();
      // The file name without folder and ending is the style that a line of the table asks for.
      templates[file.path().stem().string()] = text.str();
    }
  }

  // The table: "NAME STYLE 44x44 word=value ..". "{a,b,c}" and "{1..9}" make one picture for each entry; all lists
  // of a line go along together. "@" is the last part of the name.
  static std::vector<std::string> entries(const std::string& list) {
    std::vector<std::string> all;
    // atoi stops at the first dot, so "1..9" gives 1 here and 9 from behind the dots; both ends
    // belong to the list.
    if (size_t dots = list.find(".."); dots != list.npos)
      for (int n = atoi(list.c_str()); n <= atoi(list.c_str() + dots + 2); ++n) all.push_back(std::to_string(n));
    else {
      // An empty entry between two commas counts, and gives an empty piece of text; a comma at the
      // very end adds nothing.
      std::stringstream in(list);
      for (std::string entry; std::getline(in, entry, ',');) all.push_back(entry);
    }
    return all;
  }
  // Reads one line whose lists are already replaced. Later words win over earlier ones and over
  // the shared ones. A "#" standing alone ends the line, while one inside a word, as in a colour,
  // does not.
  Job job(const std::string& line) const {
    std::istringstream in(line);
    Job job;
    job.words = words;
    in >> job.name >> job.style;
    for (std::string word; in >> word && word != "#";) {
      int w, h;
      // For the name "goods/sword", "look=@" becomes "look=sword". Only the first "@" of each word
      // is replaced.
      if (size_t at = word.find('@'); at != word.npos) word.replace(at, 1, fs::path(job.name).filename().string());
      // Asked before the size, so that a value which looks like 44x44 stays a value. The first "="
      // divides, and the value may hold more of them.
      if (size_t sign = word.find('='); sign != word.npos)
        job.words[word.substr(0, sign)] = word.substr(sign + 1);
      else if (sscanf(word.c_str(), "%dx%d", &w, &h) == 2) {
        // The size is kept as text among the words, so templates can fill it in, and solid() can
        // tell from the presence of "w" whether a size was given.
        job.words["w"] = std::to_string(w);
        job.words["h"] = std::to_string(h);
      }
    }
    return job;
  }
  // Gives the jobs of all lines whose finished name starts with the given text; an empty text lets
  // every line through.
  std::vector<Job> table(const std::string& beginning) const {
    std::vector<Job> jobs;
    std::ifstream in(table_);
    for (std::string text; std::getline(in, text);) {
      if (text.empty() || text[0] == '#') continue;
      // The count starts at 1 and grows inside the loop, when the first pass meets the lists. For
      // "a{1..3} solid look={x,y}" it becomes 3, and the passes give a1 with x, a2 with y and a3
      // with y again, as a shorter list repeats its last entry.
      for (size_t count = 1, i = 0; i < count; ++i) {
        std::string line = text;
        for (size_t open; (open = line.find('{')) != line.npos;) {
          size_t close = line.find('}', open);
          auto list = entries(line.substr(open + 1, close - open - 1));
          count = std::max(count, list.size());
          line.replace(open, close - open + 1, list[std::min(i, list.size() - 1)]);
        }
        // Compared after the lists are replaced, so one entry of a list can be chosen by its full
        // name.
        if (line.rfind(beginning, 0) != 0) continue;
        Job one = job(line);
        for (int direction = 0; direction < (one.style == "figure" ? 8 : 1);
             ++direction) {  // figures take longest: in parts
          jobs.push_back(one);
          // figure() reads this word back; without it all eight jobs would draw direction 0 into
          // the same files.
          if (one.style == "figure") jobs.back().words["direction"] = std::to_string(direction);
        }
      }
    }
    return jobs;
  }

  // Writing happens before the lock is taken, so threads wait for each other only over the count
  // and not over the slow work.
  void keep(const Picture& picture, const std::string& name) {
    if (!picture.write((output / (name + ".png")).string())) complain(name + ": cannot be written");
    std::lock_guard hold(lock);
    ++drawn;
  }
  // Fractions are cut off: a middle of 22.5 is kept as 22. The eight jobs of a figure set the same
  // entry to the same point, so it does not matter which comes last.
  void anchor(const std::string& name, float x, float y) {  // the point that lies on the centre of the cell
    std::lock_guard hold(lock);
    anchors[name] = std::to_string(int(x)) + " " + std::to_string(int(y));
  }
  // Lines of another look are put in just where "like" stands, so order is kept, and "large" is
  // passed down to them. A look must not lead back to itself, or this would never end.
  std::vector<Line> look(const std::string& name, bool large = false) const {
    std::vector<Line> lines;
    for (const Line& line : readLines((sources / "looks" / (name + ".txt")).string()))
      if (line[0] == "like")
        for (const Line& l : look(line[1], large)) lines.push_back(l);  // the lines of another look
      else if (line[0] != "fine")
        lines.push_back(line);
      else if (large)
        lines.emplace_back(line.begin() + 1, line.end());  // details for large pictures only
    return lines;
  }
  void draw(const Job& job) {
    if (templates.count(job.style)) return fromTemplate(job);
    auto it = styles.find(job.style);
    if (it == styles.end()) return complain(job.name + ": no style " + job.style);
    (this->*it->second)(job);
  }

  // Interface pictures. With light=1 the picture is laid over the world by adding: black adds nothing.
  void fromTemplate(const Job& job) {
    Picture picture = drawSvg(fill(templates.at(job.style), job.words), job.w(), job.h());
    if (job.number("light", 0))
      picture.putOnBlack();
    else
      picture.finish(false);
    keep(picture, job.name);
  }

  // Things of the world and goods. Without a size the picture fits them; size= makes them larger, turn= turns them.
  void solid(const Job& job) {
    Solids solids;
    // Set before build(), so that the shapes are built into a place already turned and scaled.
    solids.place = solids.place.turned({0, 0, job.number("turn", 0)}).scaled(job.number("size", 1));
    // Without look= the last part of the name is the look: "goods/sword" is drawn from
    // looks/sword.txt.
    build(solids, job.words, look(job.words.count("look") ? job.text("look") : fs::path(job.name).filename().string()));
    Look view;
    view.slant = job.number("slant", view.slant);
    view.shadow = job.number("shadow", 1) != 0;
    if (!view.shadow) view.light = {-0.45f, 0.8f, 0.62f};  // what lies in a slot faces the light
    if (job.words.count("w")) {
      view.w = job.w(), view.h = job.h();
      view.x = view.w / 2.f, view.y = view.h / 2.f;
    } else
      view = fitted(solids, view);
    // Large pictures take fewer samples to save time: 200x200 is exactly 40000 and still gets 4,
    // anything above gets 3.
    view.samples = view.w * view.h > 40000 ? 3 : 4;
    keep(::draw(solids, view), job.name);
    if (view.shadow) anchor(job.name, view.x, view.y);
  }

  // One layer of a figure in one direction: every state and frame of it.
  void figure(const Job& job) {
    auto lines = look(job.text("look")), common = look("common");
    std::string layer = job.text("layer");
    Look view;
    view.w = job.w(), view.h = job.h();
    // The place depends on the size alone, not on the shapes, so layers drawn at equal size fit
    // over each other in every frame. A height of 96 puts it at 70, and the anchor below at 76.
    view.x = view.w / 2.f, view.y = view.h - 26;
    view.slant = 30;
    // Only one layer may bring the shadow, else it would darken the ground again with each layer
    // laid on top.
    view.shadow = layer == "body";
    int direction = int(job.number("direction", 0));
    for (const std::string& state : poses.order)
      for (int frame = 0; frame < poses.states.at(state).frames; ++frame) {
        Solids solids;
        Pose pose = poses.at(state, frame);
        auto joints = job.text("joints") == "beast" ? beast(pose, direction) : skeleton(pose, direction);
        // Hair is built together with the common shapes, which hide the part of it that is behind
        // the body.
        if (layer == "hair") build(solids, job.words, common, joints, true);
        build(solids, job.words, lines, joints);
        char name[64];
        // The name goes on after a slash, so each figure has a folder of its own: state "walk",
        // direction 3 and frame 5 give "/walk_3_05".
        snprintf(name, sizeof name, "/%s_%d_%02d", state.c_str(), direction, frame);
        keep(::draw(solids, view), job.name + name);
      }
    anchor(job.name, view.x, view.y + 6);
  }

  // A large figure with all its layers; under= names a template to stand on.
  void hero(const Job& job) {
    // All layers are built into these same solids and drawn once, unlike in figure(), where each
    // layer becomes its own picture.
    Solids solids;
    auto joints = skeleton(poses.at("idle", int(job.number("frame", 0))), job.number("direction", 3.75f));
    std::stringstream layers(job.text("of"));
    for (std::string layer; std::getline(layers, layer, '+');) build(solids, job.words, look(layer, true), joints);
    Look view;
    view.w = job.w(), view.h = job.h();
    // The defaults grow with the height, so one look fits any size: at 500 the figure stands at y
    // 440 with a scale of 5.4.
    view.x = job.number("x", view.w / 2.f), view.y = job.number("y", view.h * 0.88f);
    view.scale = job.number("scale", view.h * 0.0108f);
    view.slant = 12, view.samples = 3, view.line = 1.5f;
    view.light = {-0.42f, 0.72f, 0.6f};
    std::string under = job.text("under");
    view.shadow = under.empty();
    Picture picture = ::draw(solids, view);
    if (!under.empty()) {
      // The template is drawn first and the figure laid on it; the other way round it would cover
      // the figure.
      Picture ground = drawSvg(fill(templates.at(under), job.words), view.w, view.h);
      ground.lay(picture);
      picture = ground;
    }
    keep(picture, job.name);
  }

  // A ground that repeats after w x h, cut into tiles of two by two cells, in rows.
  void ground(const Job& job) {
    Ground ground = paintGround(job.text("kind"), job.words, job.w(), job.h());
    // Counts row by row: 192x128 has 2 tiles across and 4 in all, and tile 3 starts at 96, 64. The
    // size should be a multiple of 96x64, so that the tiles hold the whole repeat.
    for (int n = 0, across = job.w() / 96; n < across * job.h() / 64; ++n) {
      Picture tile(96, 64);
      for (int y = 0; y < 64; ++y)
        for (int x = 0; x < 96; ++x) tile.set(x, y, ground.at(n % across * 96 + x, n / across * 64 + y), 1);
      keep(tile, job.name + "_" + std::to_string(n));
    }
  }
  // A ground that lies on another: NAME_CORNERS_PLACE, one tile for each cell, see groundEdge.
  void edge(const Job& job) {
    Ground ground = paintGround(job.text("kind"), job.words, job.w(), job.h());
    int across = job.w() / 48, places = across * job.h() / 32;
    // Each of the four corners is one bit, so 1 to 15 are all mixtures with at least one corner. A
    // ground of 96x64 has 4 places, which makes 60 pictures.
    for (int corners = 1; corners < 16; ++corners)
      for (int place = 0; place < places; ++place) {
        Picture tile = groundEdge(ground, corners, place % across, place / across, 48, 32, job.number("rough", 0.5f));
        tile.finish(true);
        keep(tile, job.name + "_" + std::to_string(corners) + "_" + std::to_string(place));
      }
  }

  void chart(const Job& job) {
    keep(drawChart(readLines((sources / "charts" / (job.text("of") + ".txt")).string()), job.words, job.w(), job.h()),
         job.name);
  }
  void painting(const Job& job) {
    // Paintings take their looks with the "fine" lines, as hero() does.
    Painting painting(job.w(), job.h(), job.words, poses, [&](const std::string& name) { return look(name, true); });
    painting.run(readLines((sources / "paintings" / (job.text("of") + ".txt")).string()));
    keep(painting.p, job.name);
  }

  // Runs after the threads have ended and therefore takes no lock. Old entries are read before the
  // file is opened for writing, since opening empties it; the new ones then replace those of the
  // same name.
  void writeAnchors() const {  // those of pictures drawn earlier stay
    if (anchors.empty()) return;
    std::string file = (output / "anchors.txt").string();
    Words all;
    if (fs::exists(file)) all.read(file);
    for (auto& [name, point] : anchors) all[name] = point;
    std::ofstream out(file);
    for (auto& [name, point] : all) out << name << " " << point << "\n";
  }
};

// Puts links to files and fonts beside the pictures, so that an edit shows at once.
static void link(const fs::path& file, const fs::path& at) {
  fs::create_directories(at.parent_path());
  // The link is made under another name and then renamed over the old one, so whoever opens the
  // file meanwhile finds either the old or the new link. A leftover from a broken run is removed
  // first, because a link cannot be made where a file exists.
  fs::path fresh = at.string() + ".new";
  fs::remove(fresh);
  // The path must be absolute: a relative one would be looked up from the folder of the link, not
  // from where the program was started.
  fs::create_symlink(fs::absolute(file), fresh);
  fs::rename(fresh, at);
}

int main(int count, char** arguments) {
  if (count < 3) return fprintf(stderr, "draw TABLE OUTPUT [FILE=NAME ..]\n"), 2;
  fs::path output = arguments[2];
  fs::create_directories(output);
  // The lock file lies beside the output folder, not in it. It is never closed here, so the lock
  // holds until the program ends and also covers reading and rewriting the anchors.
  int lock = open((output.string() + ".lock").c_str(), O_CREAT | O_RDWR, 0644);
  flock(lock, LOCK_EX);  // other presets may draw at the same time
  for (int i = 3; i < count; ++i) {
    std::string argument = arguments[i];
    // Without "=" the position is npos, and npos + 1 wraps to 0, so the whole argument serves both
    // as file and as name. For a folder each file keeps its path within it: res/ui/a.png of "res"
    // goes to ui/a.png.
    size_t sign = argument.find('=');
    fs::path file = argument.substr(0, sign);
    if (!fs::is_directory(file))
      link(file, output / argument.substr(sign + 1));
    else
      for (auto& entry : fs::recursive_directory_iterator(file))
        if (entry.is_regular_file()) link(entry.path(), output / fs::relative(entry.path(), file));
  }
  Artist artist(arguments[1], output);
  std::vector<Job> jobs = artist.table("");
  std::atomic<size_t> next{0};
  std::vector<std::thread> threads;
  // The number of processors may be reported as 0 when it is unknown; one thread is then still
  // started.
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
    threads.emplace_back([&] {
      // Raising the counter hands each job to exactly one thread, and a thread that is done early
      // takes the next, so long and short jobs even out.
      for (size_t j; (j = next++) < jobs.size();) artist.draw(jobs[j]);
    });
  for (std::thread& thread : threads) thread.join();
  artist.writeAnchors();
  std::ofstream(output / ".drawn") << artist.drawn << " pictures\n";
}
