/*
 * Builds the column that stands for one stage on the shared bar: a disc with its number, and the
 * reward below. The constructor settles the contents once. After that the bar sets IsReached, also
 * during a movement, and this swaps number for tick, brightens the disc and dims the reward.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;
using ObjectiveStage = Ruzizezare.Protocol.Coop.Stage;

namespace Ruzizezare.Client.Coop;

/// <summary>A stage's number, or a tick, and what it brings.</summary>
internal sealed class StageMark : Node
{
    private readonly Label number = new() { Style = new TextStyle { Size = 17, LineHeight = 22, Weight = 800, Color = Palette.Mist200 }, Left = 0, Right = 0, Top = 6, Align = Align.Center };
    private readonly Sprite tick = new(Icons.CheckBold) { Size = new Vector2(20), Tint = new SKColor(0xFF3A1D08), Top = 7 };
    private readonly Node reward = new() { Left = 0, Right = 0, Top = 39, Height = 80 };
    private readonly Disc disc = new() { Size = new Vector2(34), Top = 0 };

    public StageMark(ObjectiveStage stage, RewardInfoTooltip tooltip)
    {
        Step = stage;
        number.Text = $"{stage.StageID}";
        Children.Add([disc, number, tick, reward]);
        // A missing list counts as empty. Only a count of exactly one gets a picture of its own,
        // and any other count leads to the chest.
        var rewards = stage.Rewards ?? [];
        // Several rewards lie in a chest.
        var picture = rewards.Count == 1 ? RewardLooks.GetPicture(rewards[0], new Vector2(40)) : new ChestButton();
        // The chest shows no amounts itself, so a click opens the tooltip with the whole list. A
        // single reward has its amount written below it instead.
        if (picture is ChestButton chest)
            chest.Clicked += () => tooltip.Toggle(chest, rewards);
        picture.Top = 0;
        reward.Children.Add(picture);
        if (rewards.Count == 1)
            reward.Children.Add(new Label { Text = RewardLooks.GetAmount(rewards[0]), Style = new TextStyle { Size = 16, LineHeight = 20, Weight = 800, Color = Palette.Ivory100 }, Top = 48, Left = 0, Right = 0, Align = Align.Center });
    }

    public ObjectiveStage Step { get; }

    public bool IsReached
    {
        set
        {
            (tick.Active, number.Active, disc.IsBright) = (value, !value, value);
            reward.Alpha = value ? .45f : 1;
        }
    }

    private sealed class ChestButton : Pressable
    {
        public ChestButton()
        {
            Size = new Vector2(56, 50);
            CatchesPointer = true;
            Children.Add(new Sprite("chest/violet") { Inset = 0 });
        }

        /// <summary>
        /// Pressed is asked first, because a button under the pointer is usually hovered as well.
        /// </summary>
        protected override void Refresh() => Scale = new Vector2(IsPressed ? .94f : IsHovered ? 1.06f : 1);
    }

    private sealed class Disc : Node
    {
        public bool IsBright
        {
            get;
            set
            {
                field = value;
                // Draw reads this value, so without a new drawing the disc would keep its old
                // colours.
                InvalidateDrawing();
            }
        }

        /// <summary>
        /// The outer disc has a radius of 20 round the middle of a node 34 wide, so it reaches 3
        /// beyond each side.
        /// </summary>
        protected override float Bleed => 4;

        protected override void Draw(SKCanvas canvas)
        {
            // The larger disc is drawn first, and the smaller one leaves a ring of it 3 wide.
            canvas.Disc(17, 17, 20, IsBright ? Palette.Brass700 : 0xFF0E1733);
            canvas.Disc(17, 17, 17, IsBright ? Fill.Down(0xFFFFE697, 0xFFECA02B) : Fill.Down(0xFF2D4279, 0xFF17244A));
        }
    }
}
