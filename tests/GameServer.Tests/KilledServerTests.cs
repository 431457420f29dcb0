/*
 * Checks that data survives a server that is killed instead of shut down. One test kills a server
 * process while four tasks register players, then starts a second process on the same directory
 * and asks for each player whose requests were answered. The other copies one server's files over
 * those of a server restarted as after a kill.
 */
using System.Collections.Concurrent;

namespace Rokkaku.GameServer.Tests;

public sealed class KilledServerTests : IDisposable
{
    /// <summary>Long enough for a busy computer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    private readonly string data = Directory.CreateTempSubdirectory("rokkaku-killed-").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    [Fact]
    public void WhatWasAnsweredOutlivesAKilledServer()
    {
        var answered = new ConcurrentBag<string>();
        using (var server = new ServerProcess(data))
        {
            var players = Enumerable.Range(0, 4).Select(n => Task.Run(() => Register(server, n, answered))).ToArray();
            // Running out of patience only returns false here, so the count is checked again
            // below.
            SpinWait.SpinUntil(() => answered.Count > 40, Patience);
            server.Kill();
            // The tasks have no other way to end than the broken connection, so this also waits
            // until nothing is added to the bag any more.
            Assert.All(players, player => Assert.True(SpinWait.SpinUntil(() => player.IsCompleted, Patience)));
        }

        using var again = new ServerProcess(data);
        Assert.True(answered.Count > 40);
        Assert.All(answered, install =>
        {
            using var client = again.Connect(install);
            // Repeats the date request under its old request id. The count must still be 1, so the
            // first login is neither lost nor counted twice.
            Assert.Equal(1, (int)client.Login().Post("api/base/date.json", requestId: install)["u_login"]!["login_cnt"]!);
        });
    }

    /// <summary>SQLite must not write the journal that the killed server has left into the copied file.</summary>
    [Fact]
    public void ACopiedRecordTakesThePlaceOfAKilledServers()
    {
        using var here = new TestServer();
        using var there = new TestServer();
        using (var copied = here.Connect("copied")) copied.Register();
        here.Restart();
        using (var killed = there.Connect("killed")) killed.Register();
        there.RestartAsAfterKill();
        // Replaces only files of the same name. Whatever else the killed server left stays beside
        // the copies.
        foreach (var file in Directory.GetFiles(here.Data)) File.Copy(file, Path.Combine(there.Data, Path.GetFileName(file)), overwrite: true);

        using var player = there.Connect("copied");
        player.Login();
        there.Restart();
        player.Login();
    }

    /// <summary>Registers one player after another until the connection breaks.</summary>
    private static void Register(ServerProcess server, int series, ConcurrentBag<string> answered)
    {
        for (var n = 0; ; n++)
        {
            var install = $"{series}-{n}";
            using var client = server.Connect(install);
            try
            {
                client.Register();
                Assert.Equal(200, Status(client.Post("api/base/date.json", requestId: install)));
            }
            catch (Exception broken) when (broken is HttpRequestException or IOException)
            {
                return;
            }

            // Reached only after both answers have arrived, so a player cut off by the kill isn't
            // expected to exist.
            answered.Add(install);
        }
    }
}
