using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Ui.Components;

// The face of a player, as he has chosen it.
public partial class Avatar
{
    private string? currentUrl;
    private bool hasVipFrame;

    /// <summary>All that is known of the player's looks. A player without a name is not known yet.</summary>
    public void Show(PlayerMiniInfo player)
    {
        Player = player.name ?? "";
        SetAvatar(player.avatarID, player.profilePicURL);
        SetFrame(player.frameID);
        Level = player.name == null ? 0 : player.level > 0 ? player.level : ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(player.xp);
    }

    /// <summary>
    /// One of the game's own pictures, or else a photograph from the web. Until that is here, and if it never comes, the first letter of the
    /// name stands in.
    /// </summary>
    public void SetAvatar(string? avatarId, string? profilePicURL)
    {
        // A face that a server no longer offers stays with those who wear it.
        var isDrawn = ConfigManager.I.GetConfig<AvatarConfig>().IsAvatarInConfig(avatarId) || Stage.Catalog.Find<Picture>(avatarId ?? "") != null;
        Face = isDrawn ? avatarId : null;
        currentUrl = isDrawn ? null : PhotoAddress.Find(avatarId, profilePicURL);
        ShowPhoto();
        if (currentUrl != null && Photo == null)
            ResourceDownloader.I.AddSpriteToDownloadQueue(currentUrl, ResourcePriority.Normal);
    }

    /// <summary>What lies round the picture. Members of the VIP rooms wear violet, whatever a server's table calls their frame, and some frames have a picture of their own.</summary>
    public void SetFrame(string? frameId)
    {
        hasVipFrame = frameId?.Contains("vip", StringComparison.Ordinal) == true || ConfigManager.I.GetConfig<VipConfig>().IsVipFrame(frameId);
        frame.Picture = Stage.Catalog.Find<Picture>(Addresses.GetFrameAddress(frameId));
        frame.Active = frame.Picture != null;
        DrawRim();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnImageDownloadComplete] = data =>
        {
            // Others are told of theirs; this face may have become another player's meanwhile.
            if (((ImageDownloadData)data!).ResourceUri == currentUrl)
                ShowPhoto();
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // It may have come while this picture was not listening.
        if (currentUrl != null && Photo == null)
            ShowPhoto();
    }

    private void ShowPhoto() => Photo = ResourceDownloader.I.GetExistingResource(currentUrl);
}
