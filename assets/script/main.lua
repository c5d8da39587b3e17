require "windows"
require "npc"
