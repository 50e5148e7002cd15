using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Cards;

/// <summary>A player's three cards, and the picks that are left.</summary>
internal sealed class PickRecord : IRecord
{
    private static readonly TimeSpan untilNextFree = TimeSpan.FromHours(4);

    /// <summary>The player's own clock may be a little ahead.</summary>
    private static readonly TimeSpan tolerance = TimeSpan.FromSeconds(2);

    private static readonly int[] muchGold = [400, 500, 600, 750], littleGold = [200, 250, 300], someGems = [8, 10, 12];

    public static string Key => "card-picks";

    public int[] Amounts = [];
    public GameCurrencyType[] Types = [];
    public bool IsUsed; // the free pick of these cards
    public int? First; // the card that it has turned, as long as a second one may follow
    public PickRecord? Former; // the cards before these, if a second one may still follow: its advert may have been watched when they lay there
    public DateTimeOffset FreeAgain;
    public int Times10, Times100; // bought, and worth so many times as much

    /// <summary>A longer wait than possible comes from a clock that was ahead.</summary>
    public int GetSecondsToFree(ServerSettings settings) =>
        FreeAgain - settings.Clock.GetUtcNow() is var left && left > tolerance && left <= untilNextFree ? (int)Math.Ceiling(left.TotalSeconds) : 0;

    /// <summary>True if there are other cards now.</summary>
    public bool RenewCards(ServerSettings settings)
    {
        if (Amounts.Length > 0 && (!IsUsed || GetSecondsToFree(settings) > 0))
            return false;
        var cards = new[] { (Choose(muchGold), GameCurrencyType.Gold), (Choose(littleGold), GameCurrencyType.Gold), (Choose(someGems), GameCurrencyType.Gem) };
        settings.Secrets.Shuffle(cards);
        Former = First is null ? null : new() { Amounts = Amounts, Types = Types, First = First };
        (Amounts, Types, IsUsed, First) = ([.. cards.Select(static card => card.Item1)], [.. cards.Select(static card => card.Item2)], false, null);
        return true;

        int Choose(int[] amounts) => amounts[settings.Secrets.Next(amounts.Length)];
    }

    /// <summary>One of the other two cards after the free pick; null if there is none to follow.</summary>
    public (int Amount, GameCurrencyType Type)? TakeSecond(ServerSettings settings)
    {
        var cards = First is null ? Former : this;
        if (cards?.First is not { } first)
            return null;
        cards.First = null;
        var second = (first + settings.Secrets.Next(1, cards.Amounts.Length)) % cards.Amounts.Length;
        return (cards.Amounts[second], cards.Types[second]);
    }

    /// <param name="multiplier">1 for the free pick, 10 or 100 for one that was bought.</param>
    public bool TryUse(int multiplier, ServerSettings settings)
    {
        switch (multiplier)
        {
            case 1 when GetSecondsToFree(settings) == 0:
                RenewCards(settings);
                (IsUsed, FreeAgain) = (true, settings.Clock.GetUtcNow() + untilNextFree);
                return true;
            case 10 when Times10 > 0:
                Times10--;
                return true;
            case 100 when Times100 > 0:
                Times100--;
                return true;
            default:
                return false;
        }
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PickRecord))]
internal sealed partial class PickRecordJson : JsonSerializerContext;
