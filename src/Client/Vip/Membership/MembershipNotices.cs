/*
 * Three dialogs tell the player about the state of a membership: a sheet that explains it, a
 * welcome on joining or renewing, and a notice that it has run out. Each lays out its nodes in
 * Build, and the last two load the player's picture in Initialize. The welcome learns there how
 * the player became a member and remembers whether he is new. ShowDone acts on that, so Initialize
 * has to run first. VipManager queues the welcome after a claim or purchase and the notice after
 * an expiry, both for the home scene.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>How long a membership lasts, and how it ends.</summary>
public sealed class VipSubscriptionDetailsModal : SlidingPopup
{
    protected override void Build()
    {
        fadeInFadeOut = false;
        Children.Add(container = new SheetFrame
        {
            Children =
            {
                new Locale("HOW_IT_WORKS") { Style = Styles.Title, Align = Align.Center },
                new Locale("VIP_P2_10") { Style = Styles.Body, Align = Align.Center, Balances = true },
                new Row { Justify = Align.Center, Padding = (0, 8), Children = { new Button("GOT_IT", CloseModal) { Name = "GotIt", MinWidth = 240 } } },
            },
        });
    }
}

/// <summary>Celebrates a new member: the key turns, and the violet frame closes round his picture.</summary>
public sealed class VipGratificationModal : BaseModal
{
    /// <summary>
    /// In seconds, one after another: the key turns for .5, the sequence rests for .3, so the frame
    /// appears at about .8 and has settled at about 1.2.
    /// </summary>
    private const float KeyTurns = .5f, FrameAfter = .3f, FrameSeconds = .4f;

    private readonly Sprite key = new("vip/key") { Size = new Vector2(150, 180), Start = 0, Top = -106 };
    private readonly Avatar profileHolder = new() { Size = new Vector2(150), End = 0, Top = -90 };
    private readonly Locale welcomeInfo = new() { Style = Styles.Title, Align = Align.Center, Balances = true };
    /// <summary>
    /// Set by Initialize and read by ShowDone. False only for a paid renewal, so a free trial
    /// counts as new.
    /// </summary>
    private bool isNew;

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Shines = true,
        Padding = (32, 40, 32, 32),
        Children =
        {
            new Row { Justify = Align.Center, Children = { new Node { Size = new Vector2(328, 76), Children = { key, profileHolder } } } },
            welcomeInfo,
            new Locale("VIP_EXP_AWAITS") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons { Children = { new Button("CONTINUE", CloseModal) { Name = "Continue", Height = 68, MinWidth = 260 } } },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Missing data, or data of another type, counts as a first paid pack, so the player gets
        // the full welcome.
        var passType = (data as VipGratificationModalData)?.vipPassType ?? VipPassType.PaidPack;
        isNew = passType != VipPassType.PaidRenewal;
        welcomeInfo.SetLocaleText(passType == VipPassType.FreeTrial ? "WELCOME_TO_EXCLUSIVE_TRIAL" : "WELCOME_TO_HIGHROLLER_LIFE");
        profileHolder.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        profileHolder.Level = 0;
        // VipManager sets the user's frame before it queues this dialog, so the picture may
        // already wear it. It is taken off here so that ShowDone has something to put on; on a
        // renewal it stays.
        if (isNew)
            profileHolder.SetFrame(null);
        // ShowDone leaves the key at 90, and its tween starts from the current rotation. Without
        // the reset, a second showing of the same dialog would have no turn.
        key.Rotation = 0;
    }

    public override void ShowDone()
    {
        base.ShowDone();
        // A renewal changes nothing in the picture, so it gets a sound and no animation.
        if (!isNew)
        {
            AudioManager.I.PlayEffect(AudioClipNames.cardFound);
            return;
        }
        AudioManager.I.PlayEffect(AudioClipNames.vipIntro);
        // The steps run in order: the key turns, then the frame is put on at 1.15 of the size and
        // shrinks back to 1. The frame is looked up when its step runs, not when the sequence is
        // made.
        new Sequence()
            .Append(Tween.Value(() => key.Rotation, 90, KeyTurns, value => key.Rotation = value))
            .Wait(FrameAfter)
            .Call(() =>
            {
                profileHolder.SetFrame(VipManager.I?.GetVipFrameID());
                profileHolder.Scale = new Vector2(1.15f);
            })
            .Append(profileHolder.ScaleTo(1, FrameSeconds).With(Eases.OutBack))
            .For(this);
    }
}

/// <summary>Says that the membership has run out.</summary>
public sealed class NoLongerVipModal : BaseModal
{
    private readonly Avatar profileHolder = new() { Size = new Vector2(130) };

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            new Row { Justify = Align.Center, Children = { profileHolder } },
            new Locale("NO_LONGER_VIP") { Style = Styles.Title, Align = Align.Center, Balances = true },
            new Locale("NO_LONGER_VIP_INFO") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons
            {
                Children =
                {
                    new Button("CLOSE", CloseModal) { Name = "Close", Kind = ButtonKind.Second, Height = 68, Grow = 1 },
                    new Button("VIP_SEE", SeeVip) { Name = "SeeVip", Height = 68, Grow = 1.25f },
                },
            },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        profileHolder.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        profileHolder.Level = 0;
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
    }

    private void SeeVip()
    {
        CloseModal();
        // The opener chooses the page: the trial for a player who may still claim it, else the
        // perks, or a short message where the club is not enabled.
        ModalManager.I.OpenVipSubscriptionPerksModal("no_longer_vip");
    }
}
