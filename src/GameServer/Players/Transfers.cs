using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Players;

/// <summary>
/// Accounts that move to another device by a code. Public ids are known to everybody, so wrong codes are counted, for the
/// account and for the device that tries.
/// </summary>
public sealed class Transfers(GameWorld world)
{
    // Nobody finds a code of twelve letters by trying, but whoever knows a number could use up the tries of its owner.
    private const int MostTriesForAccount = 1_000_000;
    private const int MostTriesOfDevice = 100;
    private const string Letters = "abcdefghjkmnpqrstuvwxyz23456789";
    private static readonly TimeSpan TokenLifetime = TimeSpan.FromMinutes(10);

    private readonly CryptoString cipher = world.Ciphers.CreateSave();
    private readonly ConcurrentDictionary<string, int> triesOfDevices = [];
    private readonly ConcurrentDictionary<string, Pass> passes = [];

    private string Today => LoginDays.DayOf(world.Now);

    /// <summary>The code as it was given out; it stays valid until there is a new one or it has been used.</summary>
    public string CodeOf(long player)
    {
        var code = world.Store.Read(session => session.Find<string>("SELECT code FROM transfer WHERE player = $1", player));
        return code is null ? "" : cipher.Decrypto(code);
    }

    public string Publish(Call call)
    {
        var code = RandomNumberGenerator.GetString(Letters, 12);
        var kept = cipher.Encrypto(code)!;
        call.Store(session => session.Run("INSERT OR REPLACE INTO transfer VALUES($1, $2, 0, '')", call.PlayerId, kept));
        return code;
    }

    /// <summary>Hands out a pass for this account, this code and this device.</summary>
    public async Task<string> ConfirmAsync(Call call, long player, string code)
    {
        await CheckAsync(call, player, code);
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        foreach (var (old, pass) in passes)
        {
            if (pass.Expires < world.UtcNow)
                passes.TryRemove(old, out _);
        }

        passes[token] = new Pass(player, code, call.Headers.Install, world.UtcNow + TokenLifetime);
        return token;
    }

    /// <summary>The account belongs to this device from now on; whoever is logged in to it elsewhere is out.</summary>
    public async Task ExecuteAsync(Call call, long player, string code, string token)
    {
        // The reply to the first try may have been lost.
        if (world.Accounts.FindByInstall(call.Headers.Install) == player)
            return;
        if (!passes.TryRemove(token, out var pass) || pass.Player != player || pass.Code != code || pass.Install != call.Headers.Install || pass.Expires < world.UtcNow)
            throw Refused();
        await CheckAsync(call, player, code);
        if (!await world.Accounts.MoveAsync(player, call.Headers.Install))
            throw Refused();
    }

    private async Task CheckAsync(Call call, long player, string code)
    {
        var device = $"{Today} {call.Headers.Install}";
        if (call.Headers.Install is "" or "0" || triesOfDevices.GetValueOrDefault(device) >= MostTriesOfDevice || TriesFor(player) >= MostTriesForAccount)
            throw Refused();
        var right = CodeOf(player);
        if (right != "" && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(right), Encoding.UTF8.GetBytes(code)))
            return;
        if (triesOfDevices.Count > 10_000)
            triesOfDevices.Clear();
        triesOfDevices.AddOrUpdate(device, 1, (_, tries) => tries + 1);
        var today = Today;
        await world.Store.WriteAsync(session => session.Run(
            "UPDATE transfer SET tries = CASE WHEN day = $1 THEN tries + 1 ELSE 1 END, day = $1 WHERE player = $2", today, player));
        throw Refused();
    }

    private int TriesFor(long player) =>
        (int)world.Store.Read(session => session.Find<long>("SELECT tries FROM transfer WHERE player = $1 AND day = $2", player, Today));

    private static Refusal Refused() => new(WebApiStatus.TransferCodeException, 1, "ばんごうか あいことばが ちがいます。");

    private sealed record Pass(long Player, string Code, string Install, DateTimeOffset Expires);
}
