using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

/// <summary>A thing in the near (n) or far (f) hand. `Tilt` is its angle while the character stands still.</summary>
[JsonConverter(typeof(ListConverter<HeldThing>))]
public sealed record HeldThing(string Kind, string Hand, double Tilt, double Size = 1);
