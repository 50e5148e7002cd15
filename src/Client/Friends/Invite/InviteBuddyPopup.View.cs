/*
 * Builds the full-screen view of the invitation popup: tea tray, row of reward steps, count of
 * friends and the share buttons. Build lays out the fixed parts once and leaves the steps and the
 * count empty; ShowSteps fills them from the config and InviteMeter, and is run again by the other
 * half of the class after a payment. A Step draws one threshold with its prize.
 */
using System.Numerics;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Friends;

public sealed partial class InviteBuddyPopup
{
    private readonly TeaTray tray = new() { Left = 0, Right = 0, Height = 430 };
    /// <summary>
    /// Empty until ShowSteps runs, as is the line below it.
    /// </summary>
    private readonly Row steps = new() { Left = 16, Right = 16, Height = 150, Surface = new PanelSurface() };
    private readonly Locale came = new() { Style = Styles.Label, Left = 24, Right = 24, Align = Align.Center };

    /// <summary>
    /// What depends on the launch is settled here: with a server to itself the program explains
    /// that friends need a shared one, and the network button is active only where a social network
    /// exists. Each of the three invite buttons logs the press through ReportInvite, while the
    /// ShareBtn inside it holds the settings for the kind of sharing.
    /// </summary>
    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = NightRoom.Festive,
            CatchesPointer = true,
            Children =
            {
                tray.At(240, .4f),
                new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back", Start = 24, Top = 24 },
                new IconButton(Icons.InformationVariant, OnInfo) { Name = "Info", End = 24, Top = 24 },
                new Locale("TEA_WITH_FRIENDS") { Style = Styles.Title with { Size = 42, LineHeight = 50 }, Left = 24, Right = 24, Align = Align.Center, MaxLines = 1, Shrinks = true }.At(96, .2f),
                new Locale(Launch.Current.HasServerToItself ? "FRIENDS_NEED_SERVER" : "TEA_WITH_FRIENDS_MSG") { Style = Styles.Body with { Color = Palette.Ivory100 }, Left = 48, Right = 48, Align = Align.Center }.At(150, .2f),
                steps.At(690, .6f),
                came.At(872, .7f),
                new Row
                {
                    Left = 32,
                    Right = 32,
                    Gap = 16,
                    Children =
                    {
                        new Button("INVITE", ReportInvite) { Name = "Invite", Format = ButtonSize.Large, Icon = Icons.ShareVariant, Grow = 1, Children = { new ShareBtn { branchType = BranchType.Referral, general = true } } },
                        new IconButton(Icons.Chat, ReportInvite) { Name = "Write", Children = { new ShareBtn { branchType = BranchType.Referral, whatsapp = true, spinner = true } } },
                        new IconButton(Icons.AccountGroup, ReportInvite)
                        {
                            Name = "AskNetwork",
                            Active = Launch.Current.SocialNetwork != null,
                            Children = { new ShareBtn { branchType = BranchType.Referral, facebook = true, spinner = true } },
                        },
                    },
                }.At(918, .75f),
                new Locale("INVITE_LINK_INFO") { Style = Styles.Small with { Color = Palette.Mist200 }, Left = 48, Right = 48, Align = Align.Center }.At(1012, .75f),
            },
        });
    }

    private void ShowSteps()
    {
        // The row is made anew because a Step fixes its look in its constructor and cannot be
        // updated.
        steps.Children.Clear();
        // A step counts as reached by friends already rewarded, not by those who came: with 4
        // rewarded, a step at 3 is ticked and one at 5 is not.
        foreach (var step in ConfigManager.I.GetConfig<InvitometerConfig>().GetInvitometerRewardConfig())
            steps.Children.Add(new Step(step, isReached: step.ReferralCount <= Meter.Rewarded));
        // This number may run ahead of the ticks until the waiting reward is paid.
        came.SetLocaleText("FRIENDS_CAME", ("NMBR", Meter.Came));
    }

    /// <summary>So many friends bring so much. Dice can be looked at.</summary>
    private sealed class Step : Column, IClickable
    {
        /// <summary>
        /// Null for a step that brings no dice.
        /// </summary>
        private readonly string? prizeDice;

        public Step(InvitometerRewardConfig step, bool isReached)
        {
            Grow = 1;
            Gap = 10;
            Justify = Align.Center;
            // A prize already won is dimmed to about a third.
            var prize = new Node { Size = new Vector2(84, 54), Alpha = isReached ? .35f : 1, Children = { new Sprite("gem") { Size = new Vector2(48) } } };
            // Matches a list with at least one entry and takes the first; null or an empty list
            // leaves the gem alone in the middle.
            if (step.DiceIds is [var dice, ..])
            {
                prizeDice = dice;
                // Goes together with prizeDice, which OnClick takes to be set.
                CatchesPointer = true;
                // The gem is still the first and sole child here; it moves left to make room for
                // the dice added next.
                prize.Children[0].Shift = new Vector2(-16, 0);
                prize.Children.Add(new Sprite { PictureName = new DiceCollectible(dice, null).Picture, Size = new Vector2(56, 46), Shift = new Vector2(18, 0) });
            }
            // From top to bottom: friends needed, prize, gems won. The tick beside the gems
            // appears on reached steps.
            Children.Add(
            [
                new Row { Gap = 5, Children = { new Sprite(Icons.AccountMultiple) { Size = new Vector2(22), Tint = Palette.Mist200 }, Number(step.ReferralCount) } },
                prize,
                new Row { Gap = 4, Children = { new Sprite(Icons.CheckBold) { Size = new Vector2(20), Tint = Palette.Jade300, Active = isReached }, Number(step.GemDelta) } },
            ]);
        }

        void IClickable.OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            ModalManager.I.OpenDiceFaceModal(prizeDice!);
        }

        private static Label Number(int value) => new($"{value}") { Style = Styles.Number };
    }
}
