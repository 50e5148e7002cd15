using System.Globalization;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The name that an offer goes by, and the place where it is shown. Both are drawn anew for each offer and stay while it lasts.</summary>
/// <param name="Name">The key of a text.</param>
public sealed record Deal(int Offer, int ScreenType, string Name, DateTimeOffset End)
{
    private const char Splitter = ',';

    /// <summary>Good for anything. Each place adds a name of its own and leaves others out.</summary>
    private static readonly string[] names =
        ["SUPER_DEAL", "BONANZA", "DEAL_OF_THE_DAY", "LUCKY_DEAL", "SURPRISE_SAVINGS", "HIGH_ROLLERS_DEAL", "GRAND_DEAL", "WINNERS_PACK", "SPECIAL_DEAL", "PRIME_DEAL"];

    private static readonly string[] few = ["SPECIAL_SALE", "SUPER_DEAL", "BONANZA"];

    /// <summary>Usage events tell the latest place from the older ones.</summary>
    public bool IsInNewPlace(Offer offer) => ScreenType == NamesFor(offer).Length - 1;

    /// <summary>The one that the player saw last, if it still holds, or a new one that differs from it.</summary>
    public static Deal For(Offer offer, double secondsLeft)
    {
        var last = Read(GamePrefs.GetString(Prefs.LastDealInfo));
        var now = Launch.Current.Clock.GetUtcNow();
        if (last?.Offer == offer.id && now <= last.End)
            return last;
        var places = NamesFor(offer);
        var screenType = Choose(Enumerable.Range(0, places.Length).Where(type => type != last?.ScreenType));
        var deal = new Deal(offer.id, screenType, Choose(places[screenType].Where(name => name != last?.Name)), now.AddSeconds(secondsLeft));
        GamePrefs.SetString(Prefs.LastDealInfo, string.Join(Splitter, [deal.Offer.ToString(CultureInfo.InvariantCulture), deal.ScreenType.ToString(CultureInfo.InvariantCulture), deal.Name, deal.End.ToString("O", CultureInfo.InvariantCulture)]));
        GamePrefs.Flush();
        return deal;
    }

    private static Deal? Read(string text) =>
        text.Split(Splitter) is [var offer, var type, var name, var end] && int.TryParse(offer, CultureInfo.InvariantCulture, out var id) && int.TryParse(type, CultureInfo.InvariantCulture, out var screenType)
        && DateTimeOffset.TryParse(end, CultureInfo.InvariantCulture, out var time)
            ? new(id, screenType, name, time)
            : null;

    /// <summary>By place. What holds gems alone has one place less.</summary>
    private static string[][] NamesFor(Offer offer)
    {
        string[] own = (offer.coins > 0, offer.gems > 0) switch
        {
            (true, true) => ["CRAZY_COMBO", .. names],
            (true, false) => ["RAINING_GOLD_DEAL", "GOLD_FESTIVAL", .. names],
            _ => names,
        };
        return offer.coins > 0
            ? [["HOT_DEAL", .. own], ["RED_HOT_DEAL", .. own], ["HOT_DEAL", "CARNIVAL_DEAL", .. own], ["HOT_DEAL", .. few]]
            : [["HOT_DEAL", .. own], ["RED_HOT_DEAL", .. own], ["RED_HOT_DEAL", .. few]];
    }

    private static T Choose<T>(IEnumerable<T> source)
    {
        var all = source.ToArray();
        return all[Stage.Current.Random.Next(all.Length)];
    }
}
