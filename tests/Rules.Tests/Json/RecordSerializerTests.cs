/*
 * Checks the serializer that turns records with public fields into JSON and back. Reading can make
 * a new record or fill an existing one. With a list for problems it goes on after a mistake and
 * collects them; without one it throws at the first. Base, Row and Unseen are sample records, and
 * Row holds other rows to test nesting.
 */
using System.Text;
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.Tests.Json;

public class RecordSerializerTests
{
    [Fact]
    public void WritesPublicFieldsBaseFirstAndReadsThemBack()
    {
        // The variable has the type Base, but the fields of Row must be written too, so the
        // object's own type counts. The id is too large for a double and would lose digits on a
        // way through one.
        Base row = new Row
        {
            id = ulong.MaxValue,
            name = "ほたる \"<x>\"",
            kind = RewardTypeId.Orb,
            rate = 0.5f,
            on = true,
            counts = [1, -2],
            inner = [new Row { id = 7 }],
        };

        var text = RecordSerializer.WriteText(row);

        Assert.StartsWith("{\"id\":18446744073709551615,\"name\":\"ほたる \\\"<x>\\\"\",\"kind\":27,\"rate\":0.5,\"on\":true,", text);
        Assert.DoesNotContain("Property", text);
        // The records have no equality of their own, so the test compares their texts.
        Assert.Equal(text, RecordSerializer.WriteText(RecordSerializer.Read<Row>(text)));
    }

    [Fact]
    public void PresentKeysReplaceAndAbsentOnesKeep()
    {
        var counts = new[] { 1, 2 };
        var inner = new Row { id = 1, name = "old" };
        var row = new Row { id = 3, name = "kept", counts = counts, inner = [inner], on = true };

        // The id inside the unknown key "else" must not reach the row. The null entry in "inner"
        // is left out, so the row with id 5 comes first. A bool can't be null, so "on" keeps its
        // value.
        RecordSerializer.ReadInto(row, """{ "counts": [9], "else": {"id": [1]}, "inner": [null, {"id": 5}], "id": 4, "on": null }"""u8);

        Assert.Equal((4ul, "kept", true), (row.id, row.name, row.on));
        Assert.Equal([9], row.counts!);
        // The old array and the old inner row may still be used elsewhere. Reading must create new
        // ones and not write into them.
        Assert.Equal([1, 2], counts);
        Assert.Equal((5ul, null), (row.inner![0]!.id, row.inner[0]!.name));
        Assert.Equal((1ul, "old"), (inner.id, inner.name));

        // Fields that can hold null are cleared by it, unlike the bool above.
        RecordSerializer.ReadInto(row, """{"counts":null,"name":null}"""u8);

        Assert.Null(row.counts);
        Assert.Null(row.name);
    }

    [Fact]
    public void CollectsAllProblemsWithPlaceAndLine()
    {
        var problems = new List<JsonProblem>();
        var text = """
            [
              {"id": -1, "name": "a"},
              {"id": 2, "nmae": "b",
               "inner": [{"counts": [1, "x"]}]},
              {"id": 3, "on": 1, "name": "c"}
            ]
            """;

        var rows = RecordSerializer.Read<Row[]>(Encoding.UTF8.GetBytes(text), problems)!;

        Assert.Equal(
            [(2, "[0].id"), (3, "[1].nmae"), (4, "[1].inner[0].counts[1]"), (5, "[2].on")],
            problems.Select(problem => (problem.Line, problem.Path)));
        // The name stands after the bad "on" value, so reading must go on within the same row.
        Assert.Equal((3ul, "c"), (rows[2].id, rows[2].name));
    }

    /// <summary>
    /// In order: no text, an end in the middle of an object, a fraction for a whole number, a
    /// second value after the first, and an array instead of an object.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("{\"id\": 1,\n", 2)]
    [InlineData("{\"id\":\n\n 1.5}", 3)]
    [InlineData("{} {}", 1)]
    [InlineData("[]", 1)]
    public void BrokenTextsNameTheirLine(string text, int line)
    {
        var thrown = Assert.Throws<JsonProblemException>(() => RecordSerializer.Read<Row>(text));

        Assert.Equal(line, thrown.Problem.Line);
    }

    /// <summary>A server writes many replies at once, and the first ones must be as good as all others.</summary>
    [Fact]
    public void ThreadsMayBeTheFirstToWriteARecordTogether()
    {
        // The types only serve to make a few hundred or more different Unseen records, each of
        // them new to the serializer. A single record would give the threads just one chance to
        // collide.
        object[] records = [.. typeof(Enum).Assembly.GetExportedTypes().Where(type => type is { IsClass: true, IsGenericType: false })
            .Select(type => Activator.CreateInstance(typeof(Unseen<>).MakeGenericType(type))!)];
        using var start = new Barrier(4);
        var texts = new string[start.ParticipantCount][];
        Thread[] threads = [.. texts.Select((_, n) => new Thread(() => texts[n] = Array.ConvertAll(records, record =>
        {
            // The four threads wait for each other before each record, so that they meet at its
            // first use.
            start.SignalAndWait();
            return RecordSerializer.WriteText(record);
        })))];
        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());

        // The records have the same fields, so one text must remain. A thread that saw a
        // half-prepared record would add a different one.
        Assert.Equal("""{"id":0,"other":0,"last":0}""", Assert.Single(texts.SelectMany(text => text).Distinct()));
    }

    public class Unseen<T>
    {
        public int id, other, last;
    }

    public class Base
    {
        public ulong id;
        public string? name;

        /// <summary>
        /// This is here to be left out: only fields are written.
        /// </summary>
        public int Property { get; set; }
    }

    public class Row : Base
    {
        public RewardTypeId kind;
        public float rate;
        public bool on;
        public int[]? counts;
        public Row?[]? inner;
    }
}
