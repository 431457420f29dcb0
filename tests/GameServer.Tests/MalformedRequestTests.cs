/*
 * Sends one odd value in every known request field to each route that isn't open to everybody. The
 * player's record is read around each request, and unless the answer is 200 both readings must be
 * the same text.
 */
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Tests;

/// <summary>Requests that no client would send.</summary>
public sealed class MalformedRequestTests : IDisposable
{
    /// <summary>The names of all fields of all requests.</summary>
    private static readonly string[] Fields =
    [
        .. typeof(ApiRequest).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ApiRequest)))
            .SelectMany(type => type.GetFields()).Where(field => !field.IsStatic).Select(field => field.Name).Distinct(),
    ];

    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("-1")]
    [InlineData("0")]
    [InlineData("1")]
    [InlineData("2147483647")]
    [InlineData("18446744073709551615")]
    [InlineData("1e300")]
    [InlineData("\"x\"")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("[null]")]
    [InlineData("[1,1,1,1,1,1]")]
    [InlineData("{}")]
    public void WhatIsRefusedLeavesNoTrace(string value)
    {
        using var client = server.Connect("install-a").Register();
        client.Post(new ApiDate());
        // For the value -1 this gives {"a":-1,"b":-1} and so on, one body that fits every route,
        // since it names the fields of all requests.
        var body = $"{{{string.Join(',', Fields.Select(field => $"\"{field}\":{value}"))}}}";
        var before = Snapshot(client);
        foreach (var route in Route.All.Where(route => route.Access != RequiredAccess.Open))
        {
            var status = Status(client.Post(route.Path, body));
            var after = Snapshot(client);
            Assert.True(status == 200 || before == after, $"{route.Path}: {status}");
            // An accepted request may change the record, so the next route is measured against the
            // state that this one left.
            before = after;
        }

        Assert.Empty(server.Log);
    }

    private static string Snapshot(TestClient client) => client.Post("api/base/player.json").ToJsonString();
}
