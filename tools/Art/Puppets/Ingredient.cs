using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

/// <summary>A part of a recipe: what kind, in which colour, with which second one.</summary>
[JsonConverter(typeof(ListConverter<Ingredient>))]
public sealed record Ingredient(string Kind, string Colour = "", string Accent = "");
