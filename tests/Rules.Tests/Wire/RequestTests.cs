/*
 * Checks requests before they are sent: the path they choose, the fields in their JSON body and
 * whether they are complete enough to go out. Most are built by a CreateRequest or ForCard method
 * from game data, others by setting fields, and no server is involved. HasRequiredFields is the
 * gate that tells whether a request can be sent, so tests check it along with the values.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Rules.Tests.Wire;

public sealed class RequestTests
{
    /// <summary>
    /// The path follows from type and kind together. A pair that has none, such as a box paid with
    /// coins, gives an empty path and fails HasRequiredFields.
    /// </summary>
    [Theory]
    [InlineData(GachaType.Premium, GachaKind.Dia10, "api/gasha/premiumdiamulti.json")]
    [InlineData(GachaType.Premium, GachaKind.PaidDia10, "api/gasha/premiumpaiddiamulti.json")]
    [InlineData(GachaType.StepUp, GachaKind.Dia10, "api/gasha/stepdiamulti.json")]
    [InlineData(GachaType.Stamp, GachaKind.Ticket, "api/gasha/stampticket.json")]
    [InlineData(GachaType.Box, GachaKind.Coin10, "")]
    [InlineData(GachaType.StepUp, GachaKind.Coin, "")]
    [InlineData(GachaType.Tutorial, GachaKind.Coin, "")]
    public void ADrawGoesWhereItsTypeAndPriceBelong(GachaType type, GachaKind kind, string path)
    {
        var request = ApiGasha.CreateRequest(new GachaInfo { Type = type }, new GachaKindInfo { kind = kind, num = 3, id = 1010 });
        Assert.Equal((path, path != "", 1010), (request.Path, request.HasRequiredFields, request.gasha_ticket_id));
        // The server reads the type and the kind of payment from the path.
        if (request.HasRequiredFields) Assert.Equal((type, kind), (request.Type, request.Kind));
    }

    [Fact]
    public void BodiesHoldWhatTheServerNeedsAndNothingElse()
    {
        Assert.Equal("{}", RecordSerializer.WriteText<object>(new ApiBoxList()));
        // ChosenPathIndex only selects the path and must stay out of the body.
        Assert.Equal("{\"room_no\":101,\"roommate_unit_id\":5}",
            RecordSerializer.WriteText<object>(new ApiRoomRoommate { ChosenPathIndex = 1, room_no = 101, roommate_unit_id = 5 }));
        // Positions count from 1 in the order of the units.
        Assert.Equal(
            [(3, 1, 7UL), (3, 2, 8UL)],
            ApiPrmRoomUnitReserve.CreateRequest(3, [7, 8]).prm_room_unit_list.Select(row => (row.prm_room_no, row.position_num, row.unit_id)));
        // The list of guests is filled up with zeros to ten, so nine ids get one 0 at the end.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 0], new ApiPartyInvite { Guests = [1, 2, 3, 4, 5, 6, 7, 8, 9] }.Guests);
    }

    [Fact]
    public void NamesAndGreetingsAreSentUnlessTheyAreEmpty()
    {
        // Puts the same text into four kinds of request, so that one rule is checked for them all.
        static ApiRequest[] Requests(string text) =>
        [
            new ApiRegist { player_name = text }, new ApiPlayerName { player_name = text },
            new ApiPlayerGreetings { greetings = text }, new ApiPlayerBirthday { birthday = text },
        ];
        Assert.All(Requests(""), static request => Assert.False(request.HasRequiredFields));
        Assert.All(Requests("ろく"), static request => Assert.True(request.HasRequiredFields));
    }

    [Fact]
    public void ATowerIsClimbedInALoop()
    {
        // Having a TowerCardId makes this a tower battle: the card id is taken from that field,
        // and the loop is sent along.
        var start = BattleStartRequest.ForCard(new StoryCardInfo { TowerCardId = 13, CardType = StoryCardType.TowerBattle1 }, 61, 2);
        Assert.Equal((BattleMode.Tower, 13, 61, 2), (start.Mode, start.CardId, start.MissionId, start.LoopCount));
        var stickers = ApiStickerTowerSet.CreateRequest(1, 13, 2, []);
        Assert.Equal((1, 13, 2), (stickers.deck_id, stickers.tower_card_id, stickers.loop_count));
    }

    /// <summary>The server refuses a score without its digest.</summary>
    [Fact]
    public void AScoreComesWithItsDigest()
    {
        var result = new ApiPuzzleResultScoreAttack();
        result.Fill(new BattleResultData { Score = 5, CharaIds = [1, 2] });
        // The digest is calculated again from the filled request, so it agrees only if Fill set
        // ex_str from the final values and the same characters.
        Assert.Equal(result.DigestOf([1, 2]), result.ex_str);
    }

    [Fact]
    public void AStickerListIsCutAndTheScreenGoesOnWithItsOwn()
    {
        var stickers = Enumerable.Range(0, 25).Select(n => new Rules.Wire.StickerList { sticker_id = n }).ToArray();
        var request = ApiStickerSet.CreateRequest(1, stickers);
        // Changes a sticker after the request was made. The request must still hold 0, so it needs
        // copies of the stickers and not the objects of the screen.
        stickers[0].x = 5;
        Assert.Equal((20, 0), (request.sticker_list.Length, request.sticker_list[0].x));
    }
}
