/*
 * Defines the lines of the form through which testers ask for another record, and how each typed
 * text gets into one shared CustomDataUpdate. MakeAll builds the list, and each Take converts its
 * text, writes the result into the wish and tells whether it counts as given. Most fields
 * overwrite one value, while the age and tier fields add to what is there already. The order of
 * the list therefore matters, and a wish should be filled only once: a second pass over the same
 * wish would add the account age again.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using static Ruzizezare.Client.Debugging.CustomExtentions;

namespace Ruzizezare.Client.Debugging;

/// <summary>One line of the form in which testers change their record.</summary>
/// <param name="Take">Writes the text into the wish. True if there was anything in it. Fields are read in their order, so a later one may add to an earlier one.</param>
internal sealed record RecordField(string Title, Func<CustomDataUpdate, string, bool> Take)
{
    private const int SecondsPerDay = 86400, SecondsPerHour = 3600, SecondsPerMinute = 60;

    /// <summary>What stands in the field at first.</summary>
    public Func<string> Present { get; init; } = static () => "";

    /// <summary>
    /// The list is complete when this returns, so the bet options are read from the configuration
    /// at once. The tier configurations are read only when a text is taken. Conversions are
    /// assigned even when the result is false, so a field without a usable text still replaces the
    /// value in the wish. For most figures 0 is a valid wish; for amounts to add, and for a few
    /// others, only more than 0 counts.
    /// </summary>
    public static IEnumerable<RecordField> MakeAll() =>
    [
        new("Gold", static (wish, text) => (wish.gold = ConvertTextToLong(text)) >= 0),
        new("Gems", static (wish, text) => (wish.gems = ConvertTextToLong(text)) >= 0),
        new("Level", static (wish, text) => (wish.level = ConvertTextToInt(text)) >= 0),
        new("XP above the level", static (wish, text) => (wish.xp = ConvertTextToInt(text)) >= 0),
        new("Super boost, minutes", static (wish, text) => (wish.superBoostTime = ConvertTextToFloat(text)) >= 0),
        new("Rating", static (wish, text) => (wish.userRating = ConvertTextToFloat(text)) >= 0),
        new("Season pass tier", static (wish, text) => (wish.seasonPassTier = ConvertTextToInt(text)) > 0),
        new("XP boost wins in a row", static (wish, text) => (wish.xpBoostWinStreak = ConvertTextToInt(text)) >= 0),
        new("On a roll: wins", static (wish, text) => (wish.onARollWinCount = ConvertTextToInt(text)) >= 0),
        new("On a roll: saves", static (wish, text) => (wish.onARollRecoverCount = ConvertTextToInt(text)) >= 0),
        new("Lucky dice to add", static (wish, text) => (wish.rezezErerToAdd = ConvertTextToInt(text)) > 0),
        new("Account age, days", static (wish, text) => AddAge(wish, text, SecondsPerDay)),
        new("Account age, hours", static (wish, text) => AddAge(wish, text, SecondsPerHour)),
        new("Account age, minutes", static (wish, text) => AddAge(wish, text, SecondsPerMinute)),
        new("Dice pass: points", static (wish, text) => (wish.reroZurerPoints = ConvertTextToInt(text)) >= 0),
        new("Dice pass: tier", static (wish, text) => AddTier(ref wish.reroZurerPoints, text, ConfigManager.I.GetConfig<ReroZurerConfig>().tierDeltas)),
        new("Dice pass: rolls", static (wish, text) => (wish.reroZurerDiceRolls = ConvertTextToInt(text)) >= 0),
        new("Propeller pass: points", static (wish, text) => (wish.vadavariReroPoints = ConvertTextToInt(text)) >= 0),
        new("Propeller pass: tier", static (wish, text) => AddTier(ref wish.vadavariReroPoints, text, ConfigManager.I.GetConfig<VadavariReroConfig>().tierDeltas)),
        new("Propeller pass: rolls", static (wish, text) => (wish.vadavariReroDiceRolls = ConvertTextToInt(text)) >= 0),
        new("Wild cards to add", static (wish, text) => (wish.ccWildCardsCount = ConvertTextToInt(text)) > 0),
        new("Card packs to add", static (wish, text) => (wish.ccPacksToAdd = ConvertTextToInt(text)) > 0),
        new("Card set to unlock", static (wish, text) => (wish.ccSetToUnlock = ConvertTextToInt(text)) > 0),
        new("Endless sale tier", static (wish, text) => (wish.ActiveTierForEverlastSale = ConvertTextToInt(text)) > 0)
        {
            // Stays blank when nobody is signed in or no tier above 0 is active, so that the form
            // does not suggest a tier.
            Present = static () => UserManager.I.userData?.Part<EverlastManager>().GetActiveEverLastTierID() is > 0 and var tier ? $"{tier}" : "",
        },
        new("VIP leaderboard members", static (wish, text) => (wish.vipLeaderboardMemberCount = ConvertTextToInt(text)) > 0),
        new("VIP free trials used", static (wish, text) => text != "" && (VipOf(wish).FreeTrialsClaimed = ConvertTextToInt(text)) >= 0),
        new("VIP time, as 2d 3h 4m", static (wish, text) => text != "" && (VipOf(wish).VipExpireTime = ConvertTextToTimeInSeconds(text)) > 0),
        new("Campaign (adverts: lives by them)", static (wish, text) => (wish.campaignID = text) != ""),
        new("Puzzles: last stage", static (wish, text) => (wish.puzzlesLastPlayedStageIndex = ConvertTextToInt(text)) > 0),
        new("Puzzles: last tile", static (wish, text) => (wish.puzzlesLastCompletedTileIndex = ConvertTextToInt(text)) > 0),
        .. from stake in ConfigManager.I.GetConfig<ClassicBetConfig>().GetBetOptions()
           select new RecordField($"Trophy progress at {stake.betID}", (wish, text) => SetTrophyProgress(wish, stake.betID!, text)),
        new("Co-op ammo", static (wish, text) => text != "" && ((wish.coOpCustomUpdateData ??= new()).AmmoCount = ConvertTextToInt(text)) >= 0),
        new("Game code of a new buddy", static (wish, text) => (wish.buddyGameCode = text) != ""),
    ];

    /// <summary>A record that is there changes the player's, so it comes only with something in it.</summary>
    private static VipData VipOf(CustomDataUpdate wish) => wish.vipData ??= new() { FreeTrialsClaimed = NotGiven, VipExpireTime = NotGiven };

    /// <summary>
    /// The days, hours and minutes fields all come here and add up: 2 days and 3 hours give 172800
    /// + 10800 = 183600 seconds. The result speaks only of this field's own share.
    /// </summary>
    private static bool AddAge(CustomDataUpdate wish, string text, int seconds)
    {
        // A negative number becomes 0, so it can't take away what an earlier field has added.
        var age = Math.Max(0, ConvertTextToLong(text)) * seconds;
        wish.accountAgeInSeconds += age;
        return age > 0;
    }

    /// <summary>Points that were written too are those above the tier's start.</summary>
    private static bool AddTier(ref int points, string text, List<int>? tierDeltas)
    {
        // The points field stands before its tier field in the list because it assigns its value;
        // the other way round it would wipe out what is added here.
        var tier = ConvertTextToInt(text);
        if (tier < 0)
            return false;
        // With 30 points written and a tier that begins at 200, this gives 230. If the points are
        // still negative they count as 0, and the result is 200.
        points = Math.Max(0, points) + tierDeltas.GetPointsToReach(tier);
        return true;
    }

    /// <summary>
    /// Called once for each stake, and all stakes share one dictionary in the wish, keyed by the
    /// bet's id.
    /// </summary>
    private static bool SetTrophyProgress(CustomDataUpdate wish, string betID, string text)
    {
        var progress = ConvertTextToInt(text);
        // Checked before anything is created, so that trophyData stays null unless at least one
        // stake was filled in. A progress of 0 does count.
        if (progress == NotGiven)
            return false;
        ((wish.trophyData ??= new()).TrophyProgressByBetID ??= [])[betID] = progress;
        return true;
    }
}
