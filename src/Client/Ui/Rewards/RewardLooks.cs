using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>What each kind of reward looks like, how much of it there is and what it is called.</summary>
internal static class RewardLooks
{
    public static Node GetPicture(GameRewardsInfo reward, Vector2 room)
    {
        var picture = Make(reward);
        picture.Size = picture is Avatar ? new Vector2(Math.Min(room.X, room.Y)) : room;
        return picture;
    }

    /// <summary>Empty for what is not counted.</summary>
    public static string GetAmount(GameRewardsInfo reward) => reward.type switch
    {
        GameRewardType.Gold => NumberFormatter.ToSimpleK(reward.gold),
        GameRewardType.Gem => NumberFormatter.ToSimpleK(reward.gem),
        GameRewardType.Boost => ClockTime.FormatTime(reward.xpMulInfo.minutes * ClockTime.ONE_MINUTE, 1, shortForm: false).Trim(),
        GameRewardType.BetTicket => NumberFormatter.ToSimpleK(reward.betTicket.betAmount),
        GameRewardType.CardPack => reward.cardPackInfo.PackInfo ?? "",
        GameRewardType.EventAmmo => (reward.eventAmmoInfo?.AmmoCount ?? 0).ToString(CultureInfo.InvariantCulture),
        _ => "",
    };

    /// <summary>The key of a text.</summary>
    public static string GetName(GameRewardsInfo reward) => reward.type switch
    {
        GameRewardType.Gold => "REWARD_GOLD",
        GameRewardType.Gem => "REWARD_GEMS",
        GameRewardType.Boost => "REWARD_BOOST",
        GameRewardType.Dice => "DICE",
        GameRewardType.DiceFace => "DICE_FACE",
        GameRewardType.Avatar => "AVATAR",
        GameRewardType.BetTicket => reward.betTicket.roomType == RoomType.Hypergammon ? "HYPERGAMMON_TICKET" : "CLASSIC_TICKET",
        GameRewardType.GameBoard => "REWARD_BOARD",
        GameRewardType.CardPack => "REWARD_CARDS",
        _ => "",
    };

    /// <summary>The way into the purse, for gold and gems. Of anything else nothing flies.</summary>
    public static EventDataCurrency GetFlight(GameRewardsInfo reward, Vector2 origin) => new()
    {
        type = reward.type == GameRewardType.Gem ? GameCurrencyType.Gem : GameCurrencyType.Gold,
        grant = reward.type switch { GameRewardType.Gold => reward.gold, GameRewardType.Gem => reward.gem, _ => 0 },
        originPos = origin,
    };

    private static Node Make(GameRewardsInfo reward) => reward.type switch
    {
        GameRewardType.Gold => new Sprite("gold/2"),
        GameRewardType.Gem => new Sprite("gems"),
        GameRewardType.Boost => Glyph(Icons.LightningBolt),
        GameRewardType.Dice => new Sprite(Addresses.GetNeutralDiceFaceAddress(reward.diceInfo.diceId)),
        GameRewardType.DiceFace => Glyph(Icons.DiceMultiple),
        GameRewardType.Avatar => new Avatar { Face = reward.avatarId },
        GameRewardType.BetTicket => Glyph(Icons.Ticket),
        GameRewardType.GameBoard => new Sprite("checkers"),
        GameRewardType.CardPack => new Sprite("cards/pack/violet"),
        GameRewardType.EventAmmo => Glyph(Icons.StarFourPoints),
        _ => Glyph(Icons.Gift),
    };

    private static Sprite Glyph(Picture glyph) => new(glyph) { Tint = Palette.Brass300 };
}
