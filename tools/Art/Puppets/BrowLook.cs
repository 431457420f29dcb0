/*
 * Read from a JSON list; values left off the end take defaults.
 */
using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

[JsonConverter(typeof(ListConverter<BrowLook>))]
public sealed record BrowLook(string Kind, string Colour = "#5A3528", double Width = 3);
