/*
 * Lays out the puzzles modal and keeps the texts, chest and rewards in step with the picture in
 * the middle. Build makes the container with the head, the slider and the reward panel; the
 * constructor then adds the pages, the plate with the two arrows, and the hand. ShowPage fills in
 * what depends on the page, and runs whenever a page is centered or the other half of the class
 * asks for it.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Modes.Puzzles;

public sealed partial class PuzzlesModal
{
    private const float Margin = 24, PageTop = 210, PageHeight = 670, PlateHeight = 48;

    private static readonly Vector2 rewardRoom = new(30, 28);

    private readonly TimeChip time = new();
    private readonly PuzzlesRewardSlider slider = new() { Left = Margin, Right = Margin, Top = 108 };
    private readonly PageArea pages = new() { Left = 0, Right = 0, Height = PageHeight };
    private readonly Locale stageName = new() { Style = Styles.Number with { Color = new(0xFF3A1D08) } };
    private readonly PageArrow previous, next;
    private readonly Sprite chest = new() { Start = 20, Top = -14, Size = new Vector2(164, 143) };
    private readonly Locale task = new() { Style = Styles.Heading, MaxLines = 1, Shrinks = true };
    private readonly Locale left = new() { Style = Styles.Small with { Color = Palette.Mist200 } };
    private readonly Row rewards = new() { Height = 40, Gap = 20 };
    private readonly Sprite hand = new("shared/hand") { Size = new Vector2(72, 102), Active = false };

    /// <summary>
    /// Build must have run before this body, because it creates the container that is filled here.
    /// </summary>
    public PuzzlesModal()
    {
        previous = new PageArrow(Icons.ChevronLeft, () => Turn(-1)) { Name = "Previous" };
        next = new PageArrow(Icons.ChevronRight, () => Turn(1)) { Name = "Next" };
        // Swiping and the arrows both end in this event, so the plate and the panel need no other
        // trigger when the page turns.
        pages.PageCentered += (_, _) => ShowPage();
        container.Children.Add(
        [
            pages.At(PageTop, .4f),
            new Row
            {
                Height = PlateHeight,
                Gap = 10,
                Padding = (8, 0, 8, 4),
                Surface = new ButtonSurface(ButtonKind.Main, ButtonSize.Small, ButtonState.Normal, false, false),
                Children = { previous, stageName, next },
            }.At(PageTop + 19, .4f),
            hand,
        ]);
    }

    /// <summary>
    /// Uses only fields with initializers, which C# runs before any base constructor. The arrows
    /// are set in the constructor's body and would still be null here, which is why the plate is
    /// not built in this method.
    /// </summary>
    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = NightRoom.Plain,
            CatchesPointer = true,
            Children =
            {
                new PageHead("PUZZLES", CloseModal, time, new IconButton(Icons.InformationVariant, PuzzlesInfo.Open) { Name = "Info" }),
                slider,
                new Node
                {
                    Left = Margin,
                    Right = Margin,
                    Height = 168,
                    Surface = new PanelSurface(),
                    Children = { chest, new Column { Start = 200, End = 20, Top = 0, Bottom = 0, Gap = 4, Align = Align.Start, Justify = Align.Center, Children = { task, left, rewards } } },
                }.At(862, .6f),
                new Locale("PQ_HINT") { Style = Styles.Small, Align = Align.Center, Balances = true, Left = 32, Right = 32 }.At(1050, .75f),
            },
        });
    }

    /// <summary>Says of the picture in the middle what is still to be done, and for what.</summary>
    private void ShowPage()
    {
        if (PuzzlesManager.Own is not { } puzzles)
            return;
        var stage = pages.Page;
        // Of 9 pieces with 7 won, 2 are missing and the line names that number; at 0 the heading
        // changes and the line is hidden.
        var missing = PuzzlesManager.Table.GetTileCount(stage) - puzzles.CountWon(stage);
        // Stages count from 0, players from 1: stage 0 is shown as 1.
        stageName.SetLocaleText("PQ_STAGE", ("NMBR", stage + 1));
        (previous.Interactable, next.Interactable) = (stage > 0, stage < pages.PageCount - 1);
        // The open chest is a picture of its own, named after the closed one with "/open" behind
        // it.
        chest.PictureName = PuzzlesRewardSlider.GetChest(stage) + (puzzles.AreStageRewardsClaimed(stage) ? "/open" : "");
        task.SetLocaleText(missing > 0 ? "PQ_FREE_IT" : "PQ_IS_FREE");
        left.SetLocaleText(missing > 0 ? "PQ_PIECES" : "", ("NMBR", missing));
        left.Active = missing > 0;
        // The same row is used for every page, so without clearing it the rewards of earlier pages
        // would pile up.
        rewards.Children.Clear();
        rewards.Alpha = puzzles.AreStageRewardsClaimed(stage) ? .5f : 1;
        // A stage that the table lacks leaves the row empty.
        foreach (var reward in PuzzlesManager.Table.stagesInfo!.GetValueOrDefault(stage)?.rewards ?? [])
            rewards.Children.Add(MakeReward(reward));
    }

    private static Row MakeReward(GameRewardsInfo reward) => new()
    {
        Gap = 6,
        Children = { RewardLooks.GetPicture(reward, rewardRoom), new Label(RewardLooks.GetAmount(reward)) { Style = Styles.Number } },
    };

    /// <summary>Leads to the next picture, if there is one.</summary>
    private sealed class PageArrow : Pressable
    {
        private readonly Sprite glyph;

        public PageArrow(Picture icon, Action clicked)
        {
            Children.Add(glyph = new Sprite(icon) { Inset = 0, Tint = new(0xFF3A1D08) });
            Size = new Vector2(32);
            CatchesPointer = true;
            Sound = AudioClipNames.swoosh;
            Clicked += clicked;
        }

        /// <summary>
        /// Setting it also dims the glyph to .28, so the look and InvitesClick cannot disagree.
        /// ShowPage sets it to false at the first and the last page.
        /// </summary>
        public bool Interactable
        {
            get;
            set
            {
                field = value;
                glyph.Alpha = value ? 1 : .28f;
            }
        }

        public override bool InvitesClick => Interactable;

        /// <summary>
        /// Empty because the glyph's look depends on Interactable alone, whose setter applies it at
        /// once.
        /// </summary>
        protected override void Refresh()
        {
        }
    }
}
