using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <param name="reachedTier">Up to where the screen shows the tiers as reached.</param>
internal sealed class SeasonTierScrollData(int tier, int reachedTier) : BaseScrollData<SeasonTierScrollItem>
{
    public readonly int tier = tier, reachedTier = reachedTier;
}

/// <summary>A tier with its two rewards, on the rod that leads from tier to tier.</summary>
internal sealed class SeasonTierScrollItem : AbstractBaseScrollItem<SeasonTierScrollData>
{
    private const float RowHeight = 86;

    private readonly TierNumber number = new();

    public SeasonTierSlot Free { get; } = new(isBonus: false);

    public SeasonTierSlot Bonus { get; } = new(isBonus: true);

    public int Tier => Data.tier;

    public override void SetInfo(SeasonTierScrollData data)
    {
        Name = data.tier.ToString(CultureInfo.InvariantCulture);
        number.Show(data.tier, data.tier <= data.reachedTier, data.tier < data.reachedTier);
        Free.Show(data.tier, data.reachedTier);
        Bonus.Show(data.tier, data.reachedTier);
    }

    public void Open()
    {
        number.Scale = new Vector2(1.25f);
        number.ScaleTo(1, .4f).With(Eases.OutBack);
        Free.Open();
        Bonus.Open();
    }

    protected override void Build()
    {
        Height = RowHeight;
        Children.Add(new Row { Inset = 0, Gap = 12, Align = Align.Stretch, Children = { Free, number, Bonus } });
        Free.Grow = Bonus.Grow = 1;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnSuccessfulSeasonPassTierRewardClaim] = data =>
        {
            data.GetValue(out TierRewardClaimed claimed);
            if (claimed.Tier == Data.tier)
                ModalManager.I.OpenHudAnimModal([RewardLooks.GetFlight(claimed.Reward, (claimed.IsBonus ? Bonus : Free).WorldPosition)]);
        };
    }

    /// <summary>The tier's number on a checker of brass, as soon as the player is there.</summary>
    private sealed class TierNumber : Node
    {
        private const float Middle = RowHeight / 2, Radius = 29, Reach = 8;

        private readonly Label text = new() { Style = Styles.Number, Align = Align.Center };
        private bool isReached, isPassed;
        private int tier;

        public void Show(int shownTier, bool reached, bool passed)
        {
            (tier, isReached, isPassed) = (shownTier, reached, passed);
            text.Text = tier.ToString(CultureInfo.InvariantCulture);
            text.Color = isReached ? new SKColor(0xFF3A1D08) : Palette.Mist200;
            InvalidateDrawing();
        }

        protected override float Bleed => Reach + 4;

        protected override Caching Caching => Caching.Picture;

        protected override void Build()
        {
            Width = 60;
            Children.Add(text);
        }

        protected override void Draw(SKCanvas canvas)
        {
            var x = Width / 2;
            if (tier > 0)
                Rod(-Reach, Middle, isReached);
            if (tier < SeasonPass.Table.GetMaxTier())
                Rod(Middle, RowHeight + Reach, isPassed);
            canvas.Disc(x, Middle + 3, Radius + 2, SKColors.Black, .45f, blur: 3);
            canvas.Disc(x, Middle, Radius + 2, isReached ? new SKColor(0xFF49260C) : Palette.Night900);
            canvas.Disc(x, Middle, Radius, isReached ? Fill.Down(0xFFFFF0C0, 0xFFD9952B) : Fill.Down(Palette.Night400, Palette.Night600));
            canvas.Disc(x, Middle + 1, Radius - 3, isReached ? Fill.Down(0xFFFFD978, 0xFFF2AE3A) : Fill.Down(0xFF2E4482, 0xFF22356B));

            void Rod(float top, float foot, bool isLit)
            {
                canvas.Box(new SKRect(x - 5, top, x + 5, foot), 0, isLit ? new SKColor(0xFF5A3410) : Palette.Night950);
                canvas.Box(new SKRect(x - 3.5f, top, x + 3.5f, foot), 0, isLit ? Fill.Across((0, Palette.Brass500), (.4f, Palette.Brass200), (1, Palette.Brass500)) : Fill.Across((0, Palette.Night600), (1, Palette.Night500)));
            }
        }
    }
}

/// <param name="tier">The next one.</param>
internal sealed class TierUnlockScrollData(int tier) : BaseScrollData<TierUnlockScrollItem>
{
    public readonly int tier = tier;
}

/// <summary>Lies on the way to the next tier, and opens it for gems.</summary>
internal sealed class TierUnlockScrollItem : AbstractBaseScrollItem<TierUnlockScrollData>
{
    private readonly Locale text = new() { Style = Styles.Label, Grow = 1, MaxLines = 2, Shrinks = true };
    private readonly Button unlockBtn = new() { Name = "Unlock", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 104, Art = new Sprite("gem") { Size = new Vector2(26) } };

    public override void SetInfo(TierUnlockScrollData data)
    {
        text.SetLocaleText("OPEN_TIER_NOW", ("NMBR", data.tier.ToString(CultureInfo.InvariantCulture)));
        var price = SeasonPass.Table.GetGemsRequiredToUnlock(UserManager.I.userData?.Part<SeasonPass>().Data?.tiersUnlockedFromGems ?? 0);
        unlockBtn.Text = price.ToString(CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        Height = 66;
        unlockBtn.Clicked += () => ModalManager.I.OpenModal(ModalNames.SeasonPassTierUnlockModal, new ModalData<int>(Data.tier));
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 14,
            Padding = (22, 0, 10, 0),
            Surface = new WellSurface(18),
            Children = { new Sprite(Icons.Lock) { Size = new Vector2(28), Tint = Palette.Brass200 }, text, unlockBtn },
        });
    }
}
