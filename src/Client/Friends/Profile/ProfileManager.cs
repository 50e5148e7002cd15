using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

/// <summary>Opens the profile of any player. What the server once told of a player is remembered until the next sign-in.</summary>
public sealed class ProfileManager : Singleton<ProfileManager>, IProfiles
{
    private readonly Dictionary<string, Profile> profileByGameCode = [], profileByFbid = [];
    private readonly Dictionary<string, List<Action<Profile?>>> waiting = []; // by game code
    private readonly HashSet<string> unknown = []; // game codes that the server has told nothing of

    public void OpenSelfProfile()
    {
        if (UserManager.I.userData is { } user)
            ModalManager.I.OpenProfileSheet(new ProfileSheetData(user));
    }

    /// <summary>From a face that was tapped. An empty seat has no profile.</summary>
    /// <param name="canBlock">Off where players are only ranked or watched.</param>
    public void OpenProfile(PlayerMiniInfo player, bool canBlock = true)
    {
        if (string.IsNullOrEmpty(player.gameCode) && string.IsNullOrEmpty(player.fbID) || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (player.gameCode == UserManager.I.userData?.gameCode)
            OpenSelfProfile();
        else
            OpenProfile(player.fbID, player.gameCode, player.name, player.profilePicURL, canBlock);
    }

    public void OpenProfile(string? fbid, string? gameCode, string? name, string? picUrl) => OpenProfile(fbid, gameCode, name, picUrl, canBlock: true);

    private void OpenProfile(string? fbid, string? gameCode, string? name, string? picUrl, bool canBlock)
    {
        if (GetProfile(gameCode, fbid) is { } profile)
        {
            ModalManager.I.OpenProfileSheet(new ProfileSheetData(profile) { canBlockUser = canBlock });
            return;
        }
        var wanted = new GetProfile { fbid = fbid, friendGameCode = gameCode, name = name, profilePicUrl = picUrl };
        Network.SendMessageToRouter(new GetProfileMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.GetProfile, Payload = wanted });
        ModalManager.I.OpenProfileSheet(new AwaitedProfile(wanted, canBlock));
    }

    public PlayerMiniInfo? FindFriend(string? gameCode) => FriendsManager.I.gameBuddies.GetValueOrDefault(gameCode ?? "")?.GetPlayerMiniInfo();

    /// <summary>From a face at the table, which may be the player's own.</summary>
    public void OpenProfile(PlayerStat stat)
    {
        if (stat.gameCode == UserManager.I.userData?.gameCode)
            OpenSelfProfile();
        else
            ModalManager.I.OpenProfileSheet(new ProfileSheetData(stat));
    }

    public void OpenProfile(int index, Func<PlayerStat?> find, bool canBlock = true)
    {
        GameManager.I.SendMessageToRouter(new GetPlayerStatMessage { Payload = new() { index = index } }, GamePayloadURI.PlayerStat);
        ModalManager.I.OpenProfileSheet(new AwaitedCareer(index, find, canBlock));
    }

    public Profile? GetProfile(string? gameCode, string? fbId) =>
        profileByFbid.GetValueOrDefault(fbId ?? "") ?? profileByGameCode.GetValueOrDefault(gameCode ?? "");

    public void AddProfile(Profile profile)
    {
        if (!string.IsNullOrEmpty(profile.gameCode))
            profileByGameCode[profile.gameCode] = profile;
        if (!string.IsNullOrEmpty(profile.fbid))
            profileByFbid[profile.fbid] = profile;
    }

    /// <summary>Another game may be in his figures now.</summary>
    internal void Forget(string? gameCode, string? fbId)
    {
        profileByGameCode.Remove(gameCode ?? "");
        profileByFbid.Remove(fbId ?? "");
    }

    /// <summary>What others show of a player may be newer than what is known of him. It makes nobody known.</summary>
    public void UpdateCachedProfile(PlayerMiniInfo? player)
    {
        if (player == null || GetProfile(player.gameCode, player.fbID) is not { } profile)
            return;
        profile.name = Newer(player.name, profile.name);
        profile.countryCode = Newer(player.countryCode, profile.countryCode);
        profile.avatarId = Newer(player.avatarID, profile.avatarId);
        profile.frameID = Newer(player.frameID, profile.frameID);
        (profile.RatingData, profile.trophyData, profile.vipData) = (player.ratingData ?? profile.RatingData, player.trophyData ?? profile.trophyData, player.vipData ?? profile.vipData);

        static string? Newer(string? shown, string? known) => string.IsNullOrEmpty(shown) ? known : shown;
    }

    /// <summary>Does something as soon as the server has told of a player; with nothing if it knows none.</summary>
    public void WhenKnown(string gameCode, Action<Profile?> act)
    {
        if (profileByGameCode.TryGetValue(gameCode, out var profile) || unknown.Contains(gameCode))
        {
            act(profile);
            return;
        }
        if (waiting.TryGetValue(gameCode, out var others))
        {
            others.Add(act);
            return;
        }
        waiting.Add(gameCode, [act]);
        PayloadSender.Send(UserPayloadURI.GetProfile, new GetProfileMessage { Payload = new() { friendGameCode = gameCode } });
    }

    /// <summary>Another player has signed in, or this one anew.</summary>
    public void Reload()
    {
        waiting.Clear();
        unknown.Clear();
        profileByGameCode.Clear();
        profileByFbid.Clear();
    }

    internal void OnProfile(GetProfileAck answer)
    {
        var profile = answer.errorCode == ProfileError.None ? answer.profile : null;
        if (profile != null)
        {
            AddProfile(profile);
            FriendsManager.I.UpdateCachedData(profile.GetPlayerMiniInfo());
        }
        else if (answer is { errorCode: ProfileError.Deleted, profile: { } gone })
            FriendsManager.I.RemoveGameBuddy(gone.gameCode, gone.fbid);
        if (answer.profile?.gameCode is { } gameCode)
        {
            if (profile == null)
                unknown.Add(gameCode);
            if (waiting.Remove(gameCode, out var others))
                others.ForEach(act => act(profile));
        }
        EventManager.I.TriggerEvent(EventType.ProfileFetched, new ProfileFetchedEventData(answer.profile?.fbid, answer.profile?.gameCode, answer.errorCode));
    }
}
