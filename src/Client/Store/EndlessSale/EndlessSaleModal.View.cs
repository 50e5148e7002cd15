using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

// A string of lanterns. The first hangs high and is lit; the others wait on the string below.
public sealed partial class EndlessSaleModal
{
    private const float Step = 123, GoOutSeconds = .3f, MoveSeconds = .4f, LightSeconds = .3f;

    private static readonly float[] sags = [6, 18, 24, 18, 6];

    private readonly Locale title = new() { Style = Styles.Title.OnPicture(), Grow = 1, MaxLines = 1, Shrinks = true };
    private readonly TimeChip timer = new();
    private readonly Lantern lantern = new(270);
    private readonly Row contents = new() { Left = 24, Right = 24, Gap = 16, Justify = Align.Center };
    private readonly Button freeBtn = new("FREE") { Name = "Free", Format = ButtonSize.Large, Glows = true, Left = 152, Right = 152 };
    private readonly BuyButton buyBtn = new() { Kind = ButtonKind.Main, Format = ButtonSize.Large, Glows = true, Left = 152, Right = 152 };
    private readonly Node waiting = new() { Left = 0, Right = 0, Height = 276 };
    private readonly Column congratsText = new()
    {
        Left = 48,
        Right = 48,
        Gap = 10,
        Children = { new Locale("ALL_LANTERNS_TAKEN") { Style = Styles.Display, Align = Align.Center, MaxLines = 2, Shrinks = true }, new Locale("NEW_LANTERNS_SOON") { Style = Styles.Body, Align = Align.Center, Balances = true } },
    };
    private readonly EndlessSaleProgressBar progressBar = new() { Left = 24, Right = 24 };
    private readonly WaitingTier[] tiers = [.. sags.Select(static sag => new WaitingTier(sag))];
    private PurchaseWatch purchases = null!;
    private Sequence? moving;

    protected override bool Darkens => false;

    protected override void Build()
    {
        isFullScreenModal = true;
        Surface = new LanternRoom();
        freeBtn.Clicked += TakeFree;
        Children.Add(container = new Node
        {
            Inset = 0,
            Children =
            {
                new Row
                {
                    Left = 24, Right = 24, Top = 20, Height = 64, Gap = 16,
                    Children = { new IconButton(Icons.Close, CloseModal) { Name = "Close" }, title, timer },
                },
                lantern.At(146, LanternRoom.HighShare),
                congratsText.At(300, .4f),
                contents.At(522, .4f),
                freeBtn.At(580, .5f),
                buyBtn.At(580, .5f),
                waiting.At(706, LanternRoom.LowShare),
                progressBar.At(1002, .85f),
            },
        });
        foreach (var (i, tier) in tiers.Index())
        {
            tier.Start = 16 + i * Step;
            waiting.Children.Add(tier);
        }
        Children.Add(purchases = new PurchaseWatch());
    }

    private void Show(IReadOnlyList<EverLastSaleTier> left)
    {
        moving?.Kill();
        var active = left.FirstOrDefault();
        lantern.Active = contents.Active = left.Count > 0;
        congratsText.Active = left.Count == 0;
        (lantern.Light, lantern.Alpha) = (1, 1);
        lantern.Fill(EndlessSale.GetRewards(active));
        ShowContents(active);
        (freeBtn.Active, buyBtn.Active, freeBtn.Waits) = (active.IsFree, active.IsPaid, Sale.IsClaiming);
        if (active.IsPaid)
            buyBtn.Initialise(active.PackageId, active.Cost, "$");
        for (var i = 0; i < tiers.Length; i++)
        {
            (tiers[i].Shift, tiers[i].Alpha, tiers[i].Active) = (Vector2.Zero, 1, i + 1 < left.Count);
            if (tiers[i].Active)
                tiers[i].Show(left[i + 1]);
        }
        progressBar.Initialize(Sale.GetEndlessSaleCurrentProgress(), Sale.GetEndlessSaleTotalProgress());
    }

    private void ShowContents(EverLastSaleTier tier)
    {
        contents.Children.Clear();
        foreach (var (i, reward) in EndlessSale.GetRewards(tier).Index())
        {
            if (i > 0)
                contents.Children.Add(new Label("+") { Style = Styles.Heading.OnPicture() with { Color = Palette.Mist200 } });
            contents.Children.Add(new Row { Gap = 8, Children = { RewardLooks.GetPicture(reward, new Vector2(42, 34)), new Label(OfferGoods.GetWord(reward)) { Style = Styles.Heading.OnPicture() } } });
        }
        if (tier.ammo > 0)
            contents.Children.Add(new Row
            {
                Gap = 5,
                Children = { new Sprite("cards/lantern/flame") { Size = new Vector2(24, 29) }, new Label(tier.ammo.ToString(CultureInfo.InvariantCulture)) { Style = Styles.Heading.OnPicture() with { Color = Palette.Brass200 } } },
            });
    }

    /// <summary>The lantern goes out, the string moves up one place, and the next one is lit.</summary>
    private void LightNext()
    {
        moving?.Kill();
        contents.Active = false;
        moving = new Sequence()
            .Append(Tween.Value(() => lantern.Light, 0, GoOutSeconds, light => lantern.Light = light))
            .Join(lantern.FadeTo(0, GoOutSeconds));
        moving.Call(static () => AudioManager.I.PlayEffect(AudioClipNames.endlessCardMove));
        foreach (var (i, tier) in tiers.Index())
        {
            var start = GoOutSeconds + .05f * i;
            moving.Insert(start, tier.ShiftTo(new Vector2(MirroredStep(), 0), MoveSeconds).With(Eases.Out));
            if (i == 0)
                moving.Insert(start, tier.FadeTo(0, MoveSeconds / 2));
        }
        moving.Call(() =>
        {
            ShowSale();
            lantern.Light = 0;
            moving = new Sequence().Append(Tween.Value(0, 1, LightSeconds, light => lantern.Light = light));
        }).For(this);
    }

    private float MirroredStep() => tiers[0].WorldPosition.X < tiers[1].WorldPosition.X ? -Step : Step;
}
