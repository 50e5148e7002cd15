using System.Globalization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>What the server keeps of a player besides the money.</summary>
internal sealed class Profile : IRecord
{
    public static string Key => "Profile";

    public const string PlainDice = "0"; // every player has it

    public string Name = "";
    public string CountryCode = "";
    public string LanguageCode = "";
    public string AvatarId = "";
    public string DiceId = PlainDice;
    public string BoardId = ""; // empty for the plain board
    public List<string> ShowcaseDice = ["", "", ""];
    public bool IsCompanion; // the server plays for this account
    public int Xp;
    public bool HasFullXp; // since what is earned in play counts, a level takes three times as much; see Experience
    public bool HasShortLevels; // since levels 5 to 11 take less; see Experience
    public List<int> PendingLevelUps = []; // levels reached whose reward is still to be handed out
    public bool HasReRolled;
    public GameStat Games = new();
    public RatingData Rating = new() { Rating = 1200 };
    public TrophyData Trophies = new() { IsTrophyRoadEnabled = true };

    /// <summary>The name of a player who has not chosen one yet.</summary>
    public static string GuestName(long account) => string.Create(CultureInfo.InvariantCulture, $"Guest{account}");

    public static bool IsCountryCode(string? text) => text is { Length: 2 } && text.All(char.IsAsciiLetter);

    public static bool IsLanguageCode(string? text) => text is { Length: >= 2 and <= 10 } && text.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');

    public void AddXp(int xp, LevelConfig levels)
    {
        var before = levels.GetLevelForXp(Xp);
        Xp += xp;
        CelebrateLevelsAfter(before, levels);
    }

    public void CelebrateLevelsAfter(int before, LevelConfig levels)
    {
        for (var level = before + 1; level <= levels.GetLevelForXp(Xp); level++)
            PendingLevelUps.Add(level);
    }
}
