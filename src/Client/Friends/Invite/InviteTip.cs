/*
 * Points out the friends button of the lobby's menu with a tip about the gems and dice to be won.
 * Surface checks that the tip is still unseen, that invitations are open to the player, and that
 * his level and the social tab allow it, then queues Show. Show finds the button, notes the tip as
 * seen and hangs it there for six seconds.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>Tells once, over the lobby's way to the friends, what those bring who come by an invitation.</summary>
internal static class InviteTip
{
    private const float Stays = 6, Width = 330;

    private static InvitometerConfig Table => ConfigManager.I.GetConfig<InvitometerConfig>();

    public static void Surface()
    {
        // Nobody could come to the program's own server.
        if (!Launch.Current.HasServerToItself && GamePrefs.GetInt(Prefs.DisplayInvitometerToolTip) < 1 && UserManager.I.userData?.Part<InviteMeter>().IsOpen == true
            && UserManager.I.GetCurrentLevel() >= Table.LevelToDisplayToolTip && FeatureManager.I.IsNonFeatureComponentVisible("SocialTab"))
            WaitlistManager.I.QueueInLobby(WaitlistType.None, Show);
    }

    internal static void Show()
    {
        // Without the menu or its button it leaves before the mark is set, so the tip gets another
        // chance.
        if (Stage.Current.Scenes.Active?.Find<BottomMenu>()?.Find<Pressable>(nameof(PageType.FriendsPage)) is not { } way)
            return;
        GamePrefs.SetInt(Prefs.DisplayInvitometerToolTip, 1);
        GamePrefs.Flush();
        var text = new Locale { Style = Styles.Tip, Grow = 1 };
        text.SetLocaleText("INVITE_TIP", ("NMBR", NumberFormatter.ToSimpleK(Table.GetMaxGemsCount())));
        // Starts inactive; ToggleTooltip brings it up once it hangs on the button.
        var tip = new Tip { Active = false, Layer = 3, Width = Width, Children = { new Sprite { PictureName = Addresses.GetNeutralDiceFaceAddress(Table.GetDiceId()), Size = new Vector2(56, 46) }, text } };
        way.Children.Add([tip, new BgToolTipHandler(tip)]);
        AnimationManager.I.ToggleTooltip(tip, Stays);
        // Comes last, when the tip is already a child of the button it points at.
        tip.PointAt(way);
    }
}
