using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

/// <summary>Owns the signed-in player: signs him in, keeps what the server tells of him, and asks for news when a time runs out.</summary>
public sealed partial class UserManager : Singleton<UserManager>
{
    /// <summary>None before the player has signed in.</summary>
    public UserData? userData { get; set => SignedInPlayer.I = field = value; }

    /// <summary>The player is forgotten, and another one may sign in. A feature that keeps something of the former one lets go of it.</summary>
    public event Action? Reloading;

    /// <summary>The splash was shown since the program began, or began afresh.</summary>
    public bool hideSplash;

    /// <summary>The lobby opens for the first time since the sign-in.</summary>
    public bool fromLoading;

    public int GetCurrentLevel() => userData == null ? 0 : ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(userData.xp);

    public void ChangeName(string name) => PayloadSender.Change(UserPayloadURI.NameChange, new NameChangeMessage { Payload = new() { name = name } }, () =>
    {
        (userData!.name, userData.nameUpdated) = (name, true);
        GamePrefs.SetString(Prefs.PlayerName, name);
        EventManager.I.TriggerEvent(EventType.NameChanged);
    });

    public void ChangeCountry(string code) => PayloadSender.Change(UserPayloadURI.CountryChange, new CountryChangeMessage { Payload = new() { countryCode = code } }, () =>
    {
        userData!.countryCode = code;
        EventManager.I.TriggerEvent(EventType.CountryUpdated, code);
    });

    /// <summary>The player is seen with another picture from now on.</summary>
    public void SetAndUpdateAvatar(string id) => PayloadSender.Change(UserPayloadURI.AvatarChange, new AvatarChangeMessage { Payload = new() { avatarID = id } }, () =>
    {
        userData!.avatarID = id;
        userData.TellDeed(QuestType.ChangeAvatar, 1);
        EventManager.I.TriggerEvent(EventType.UpdateSelfAvatar, id);
    });

    protected override void OnCreate()
    {
        base.OnCreate();
        ApplicationManager.I.Restarting += () =>
        {
            Reload();
            hideSplash = false;
        };
    }
}
