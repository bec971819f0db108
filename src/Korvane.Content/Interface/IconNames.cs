// The package's own namespace "Material" would hide the renderer's class of that name in the whole project.
extern alias MaterialIcons;

global using Korvane.Game.UI.Design;
global using MaterialIconKind = MaterialIcons::Material.Icons.MaterialIconKind;
