using Ruzizezare.Client.Core;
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

    public void OpenSelfProfile()
    {
        if (UserManager.I.userData is { } user)
            ModalManager.I.OpenProfileSheet(new ProfileSheetData(user));
    }

    /// <summary>From a face that was tapped. An empty seat has no profile.</summary>
    public void OpenProfile(PlayerMiniInfo player)
    {
        if (string.IsNullOrEmpty(player.gameCode) && string.IsNullOrEmpty(player.fbID) || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (player.gameCode == UserManager.I.userData?.gameCode)
            OpenSelfProfile();
        else
            OpenProfile(player.fbID, player.gameCode, player.name, player.profilePicURL);
    }

    public void OpenProfile(string? fbid, string? gameCode, string? name, string? picUrl)
    {
        if (GetProfile(gameCode, fbid) is { } profile)
        {
            ModalManager.I.OpenProfileSheet(new ProfileSheetData(profile));
            return;
        }
        var wanted = new GetProfile { fbid = fbid, friendGameCode = gameCode, name = name, profilePicUrl = picUrl };
        Network.SendMessageToRouter(new GetProfileMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.GetProfile, Payload = wanted });
        ModalManager.I.OpenProfileSheet(new ModalData<GetProfile>(wanted));
    }

    public void OpenProfile(PlayerStat stat) => ModalManager.I.OpenProfileSheet(new ProfileSheetData(stat));

    public Profile? GetProfile(string? gameCode, string? fbId) =>
        profileByFbid.GetValueOrDefault(fbId ?? "") ?? profileByGameCode.GetValueOrDefault(gameCode ?? "");

    public void AddProfile(Profile profile)
    {
        if (!string.IsNullOrEmpty(profile.gameCode))
            profileByGameCode[profile.gameCode] = profile;
        if (!string.IsNullOrEmpty(profile.fbid))
            profileByFbid[profile.fbid] = profile;
    }

    /// <summary>Another player has signed in, or this one anew.</summary>
    public void Reload()
    {
        profileByGameCode.Clear();
        profileByFbid.Clear();
    }

    internal void OnProfile(GetProfileAck answer)
    {
        if (answer is { errorCode: ProfileError.None, profile: { } profile })
            AddProfile(profile);
        EventManager.I.TriggerEvent(EventType.ProfileFetched, new ProfileFetchedEventData(answer.profile?.fbid, answer.profile?.gameCode, answer.errorCode));
    }
}
