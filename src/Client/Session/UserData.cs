using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

/// <summary>
/// All that the client knows of the signed-in player. It is built anew from every user record; between two records the client applies what it
/// hears or does itself. Times are seconds left, and run down by themselves.
/// </summary>
public sealed partial class UserData
{
    private const double SecondsPerDay = 24 * 60 * 60;

    public string? id, name, gameCode, fbid, apid, profilePicURL;
    public string countryCode = "";
    public int xp;
    public double ageInSeconds;   // of the account
    public bool newlyCreated;   // by this sign-in
    public bool nameUpdated;   // the free change of name is used up
    public bool isBuyer;

    /// <summary>The rewards of a first sign-in with the social network. They are in the balances already.</summary>
    public bool fbReward;
    public int fbLoginCoins, fbLoginGems;

    /// <summary>Levels that were reached and not yet celebrated.</summary>
    public List<int> pendingLevelUps = [];

    public bool enableCmpSdk;   // the player is asked what adverts may know
    public bool disableFreezePopup;   // the client does not look whether a game stands still
    public AnnouncementData? announcementData;
    public List<string> blockedUsers = [];   // game codes
    public Dictionary<int, List<long>>? notificationData;   // delays in seconds from the login on, by kind
    public readonly DateTime loginTime = ClockTime.LocalNow;
    private readonly double? serverClock;   // less the stage's real time; an older server does not tell it

    public UserData() : this(new UserPayload())
    {
    }

    public UserData(UserPayload record)
    {
        (id, name, gameCode, fbid, apid) = (record.userId, record.name, record.gameCode, record.fbid, record.apid);
        profilePicURL = record.profilePicURL;
        countryCode = record.countryCode ?? "IN";
        ageInSeconds = record.ageInSeconds;
        serverClock = record.now > 0 ? record.now - Stage.Current.RealTime : null;
        newlyCreated = record.newlyCreated;
        isBuyer = record.isBuyer;
        (fbReward, fbLoginCoins, fbLoginGems) = (record.fbReward, record.fbLoginCoins, record.fbLoginGems);
        pendingLevelUps = record.pendingLevelUps ?? [];
        enableCmpSdk = record.enableCmpSdk;
        disableFreezePopup = record.disableFreezePopup;
        announcementData = record.announcementData;
        blockedUsers = [.. record.blockedUsers ?? []];
        notificationData = record.notificationData;
        ReadSwitches(record);
        ReadPurse(record);
        ReadStatistics(record);
        ReadCollections(record);
        ReadBoost(record);
        ReadParts(record);
    }

    /// <summary>In seconds since 1970, and the same for all players of the server. Devices whose clock or time zone is wrong differ by hours, and what one player
    /// sends another must not be too old there.</summary>
    public long SharedTime => serverClock is { } clock ? (long)(clock + Stage.Current.RealTime) : ClockTime.UnixTimeNow;

    public int GetAgeInDays() => (int)(ageInSeconds / SecondsPerDay);

    /// <summary>The card that other screens show the player with.</summary>
    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        id = id,
        name = name,
        gameCode = gameCode,
        fbID = fbid,
        avatarID = GetAvatarID(),
        frameID = frameID,
        profilePicURL = profilePicURL,
        countryCode = countryCode,
        xp = xp,
    };
}
