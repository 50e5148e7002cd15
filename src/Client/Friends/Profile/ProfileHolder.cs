using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>Any player's face, in lists and on cards. A tap tells who it is; news of that player change it.</summary>
public sealed class ProfileHolder : AvatarButton
{
    private readonly Avatar picture;
    private PlayerMiniInfo playerMiniInfo = new();

    public ProfileHolder(float size) : this(new Avatar { Size = new Vector2(size) })
    {
    }

    private ProfileHolder(Avatar picture) : base(picture)
    {
        this.picture = picture;
        Clicked += () => ProfileManager.I.OpenProfile(playerMiniInfo, CanBlock);
    }

    /// <summary>Off where the level stands beside the name.</summary>
    public bool HasLevel { get; init; } = true;

    /// <summary>Off where the metal of the rim says more, such as a winner's place.</summary>
    public bool HasFrame { get; init; } = true;

    public void Initialise(PlayerMiniInfo player)
    {
        playerMiniInfo = player;
        Show(player);
        // Some lists know a player's name alone. Where his country is known, he has no picture.
        if (string.IsNullOrEmpty(player.avatarID) && string.IsNullOrEmpty(player.profilePicURL) && string.IsNullOrEmpty(player.countryCode) && player.gameCode is { Length: > 0 } gameCode)
            ProfileManager.I.WhenKnown(gameCode, profile =>
            {
                if (profile != null && playerMiniInfo.gameCode == gameCode)
                    Show(profile.GetPlayerMiniInfo());
            });
    }

    /// <summary>Off where players are only ranked or watched.</summary>
    public bool CanBlock { get; init; } = true;

    public AvatarRim Rim { set => picture.Rim = value; }

    /// <summary>The player is there, away, or it does not matter.</summary>
    public bool? IsOnline { set => picture.IsOnline = value; }

    private void Show(PlayerMiniInfo player)
    {
        picture.Show(player);
        if (!HasLevel)
            picture.Level = 0;
        if (!HasFrame)
            picture.SetFrame(null);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        EventManager.I.StartListening(EventType.ProfileFetched, OnProfileFetched);
    }

    protected override void OnDisable()
    {
        EventManager.Instance?.StopListening(EventType.ProfileFetched, OnProfileFetched);
        base.OnDisable();
    }

    private void OnProfileFetched(EventData? data)
    {
        if (data is ProfileFetchedEventData { errorCode: ProfileError.None } fetched && !string.IsNullOrEmpty(fetched.gameCode)
            && fetched.gameCode == playerMiniInfo.gameCode && ProfileManager.I.GetProfile(fetched.gameCode, fetched.fbId) is { } profile)
            Initialise(profile.GetPlayerMiniInfo());
    }
}
