// What every drawing stands on: colours, shapes and groups are written without their class.
global using Rokkaku.Art.Craft;
global using static Rokkaku.Art.Craft.Colour;
global using static Rokkaku.Art.Craft.Markup;
global using static Rokkaku.Art.Craft.Palette;
global using static Rokkaku.Art.Craft.Shapes;
