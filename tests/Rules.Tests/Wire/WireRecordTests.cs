/*
 * Checks the records exchanged with the server: the meaning of a party's end date, the merging of
 * changed rows into held ones, and constructors that make one record from another. The last of
 * these finds its cases by reflection, so a new constructor of that form is tested without being
 * listed here.
 */
using System.Text.Json.Nodes;
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.Tests.Wire;

public class WireRecordTests
{
    [Theory]
    [InlineData("2000-01-01 00:00:00", false)]
    [InlineData("2000-01-01 00:00:01", true)]
    [InlineData(null, false)]
    [InlineData("soon", false)]
    public void PartyIsOpenUnlessItsDateSaysNone(string? date, bool open) =>
        Assert.Equal(open, new PartyInfo(new PartyInfo { ed_date = date }).IsOpen);

    [Fact]
    public void MasterDeltaReplacesInPlaceAppendsAndRemovesNothing()
    {
        U_Item[] held = [new() { item_id = 1 }, new() { item_id = 2 }];
        U_Item[] changed = [new() { item_id = 2 }, new() { item_id = 3 }, new() { item_id = 2 }];

        var merged = MasterRowMerge.updateResponse(held, changed, (one, other) => one.item_id == other.item_id);

        // Item 2 is replaced where it stood, and of its two changes the later one wins. Item 3 is
        // new and goes to the end.
        Assert.Equal([held[0], changed[2], changed[1]], merged!);
        // Without changes the held array itself comes back, even with a comparison that matches
        // everything.
        Assert.Same(held, MasterRowMerge.updateResponse(held, [], (_, _) => true));
        Assert.Equal(changed[..2], MasterRowMerge.updateResponse(null, changed[..2], (_, _) => false)!);
    }

    [Fact]
    public void WhatIsMadeFromARowHasAllThatBothKnow()
    {
        // Picks constructors with a single parameter that is a class of the same assembly and can
        // be created empty, as FilledRow needs that.
        var copies = typeof(U_Unit).Assembly.GetExportedTypes().Where(static type => !type.IsAbstract)
            .SelectMany(static type => type.GetConstructors())
            .Where(static copy => copy.GetParameters() is [{ ParameterType: { IsClass: true, IsArray: false } row }]
                && row.Assembly == typeof(U_Unit).Assembly && row.GetConstructor([]) is not null);
        Assert.All(copies, static copy =>
        {
            // Fields get the numbers 1, 2, 3 and so on, so two that were swapped show different
            // values.
            var row = FilledRow.Of(copy.GetParameters()[0].ParameterType);
            var (held, made) = (Fields(row), Fields(copy.Invoke([row])));
            // Values are compared as text, and only for names that both records have.
            Assert.All(made.Select(static field => field.Key).Where(held.ContainsKey), name => Assert.Equal($"{held[name]}", $"{made[name]}"));
        });

        static JsonObject Fields(object row) => JsonNode.Parse(RecordSerializer.WriteText(row))!.AsObject();
    }
}
