using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

/// <summary>What the profile sheet shows of a player, wherever it comes from.</summary>
public sealed class ProfileSheetData : ModalData
{
    public string profileName = "", gameCode = "", fbid = "", avatarId = "", countryCode = "";
    public string? profilePicURL, frameID;
    public int xp;
    public int gamesPlayed, twoPlayerWins, privateGameWins, winStreak, gammonWins, ruzizezareWins;
    public int tournsPlayed, tournamentsWon;
    public long ageInSeconds;
    public RatingData? RatingData;
    public TrophyData? trophyData; // of another player; the player's own are kept elsewhere

    /// <summary>Three places, an empty text for an empty one.</summary>
    public List<string> showcaseDice = [];

    /// <summary>The player may change what others see of him.</summary>
    public bool canEdit;

    /// <summary>Off where players are only ranked or watched.</summary>
    public bool canBlockUser = true;

    public int currentLeague;
    public Dictionary<int, int>? allTimeBestLeagueData; // by league tier, how often

    public ProfileSheetData(UserData user)
    {
        (profileName, gameCode, avatarId, countryCode) = (user.name ?? "", user.gameCode ?? "", user.GetAvatarID(), user.countryCode);
        (xp, ageInSeconds, RatingData) = (user.xp, (long)user.ageInSeconds, user.ratingData);
        var games = user.gameStat;
        (gamesPlayed, twoPlayerWins, privateGameWins, winStreak) = (games.gamesPlayed, games.twoGamesWon, games.privateGamesWon, games.winStreak);
        (gammonWins, ruzizezareWins) = (games.gammonWins, games.ruzizezareWins);
        (tournsPlayed, tournamentsWon) = (user.tournStats.tournamentsPlayed, user.tournStats.tournamentsWon);
        (profilePicURL, frameID, showcaseDice) = (user.profilePicURL, user.frameID, user.GetShowcaseDice());
        canEdit = true;
    }

    public ProfileSheetData(Profile profile)
    {
        (profileName, gameCode, avatarId, countryCode) = (profile.name ?? "", profile.gameCode ?? "", profile.avatarId ?? "", profile.countryCode ?? "");
        (fbid, xp, ageInSeconds, RatingData) = (profile.fbid ?? "", profile.xp, profile.ageInSeconds, profile.RatingData);
        (gamesPlayed, twoPlayerWins, privateGameWins, winStreak) = (profile.gamesPlayed, profile.twoGamesWon, profile.privateGamesWon, profile.winStreak);
        (gammonWins, ruzizezareWins) = (profile.gammonWins, profile.ruzizezareWins);
        (tournsPlayed, tournamentsWon) = (profile.tournamentsPlayed, profile.tournamentsWon);
        (trophyData, currentLeague, allTimeBestLeagueData) = (profile.trophyData, profile.currentLeague, profile.allTimeBestLeagueData);
        (profilePicURL, frameID, showcaseDice) = (profile.profilePicURL, profile.frameID, profile.showcaseDice ?? []);
    }

    /// <summary>A player of the game that is on. His profile says the same under the same keys, but for the network's.</summary>
    public ProfileSheetData(PlayerStat stat) : this(WireCodec.Read<Profile>(WireCodec.Write(stat))) => fbid = stat.fbID ?? "";

    public int gamesWon => Math.Min(twoPlayerWins + privateGameWins, gamesPlayed);

    /// <summary>In per cent.</summary>
    public float winRate => gamesPlayed < 1 ? 0 : gamesWon * 100f / gamesPlayed;

    /// <summary>In per cent.</summary>
    public float tournamentWinRate => tournsPlayed < 1 ? 0 : tournamentsWon * 100f / tournsPlayed;

    public int GetSkillRating() => (int)(RatingData?.Rating ?? 0);
}
