-- The client's windows, and the numbers of those that have a name.

windows = {}

function on_start_game()
end

function set_gui(object)
  gui = tolua.cast(object, "GUI")
end

function on_set_global_data(name, number)
  windows[name] = number
end
