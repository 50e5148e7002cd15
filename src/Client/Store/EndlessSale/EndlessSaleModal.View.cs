/*
 * Builds the picture of the sale and animates the change from one tier to the next. Show draws a
 * state at rest: the active tier in the big lantern, the following ones on the string. LightNext
 * plays the change after a tier was taken, and ends in ShowSale, which calls Show and so puts the
 * moved parts back with new contents. Both share the sequence in moving, and either kills the one
 * that is running before it starts.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

// A string of lanterns. The first hangs high and is lit; the others wait on the string below.
public sealed partial class EndlessSaleModal
{
    /// <summary>
    /// Step is the distance between two lanterns on the string, and also how far they move up when
    /// one is taken.
    /// </summary>
    private const float Step = 123, GoOutSeconds = .3f, MoveSeconds = .4f, LightSeconds = .3f, ShakeSeconds = .4f;
    private const float LanternWidth = 270;

    private static readonly float[] sags = [6, 18, 24, 18, 6];

    private readonly Locale title = new() { Style = Styles.Title.OnPicture(), Grow = 1, MaxLines = 1, Shrinks = true };
    private readonly TimeChip timer = new();
    private readonly Lantern lantern = new(LanternWidth);
    private readonly Row contents = new() { Left = 24, Right = 24, Gap = 16, Justify = Align.Center };
    private readonly Button freeBtn = new("FREE") { Name = "Free", Format = ButtonSize.Large, Glows = true, Left = 152, Right = 152 };
    private readonly BuyButton buyBtn = new() { Kind = ButtonKind.Main, Format = ButtonSize.Large, Glows = true, Left = 152, Right = 152 };
    private readonly Node waiting = new() { Left = 0, Right = 0, Height = 276 };
    private readonly Column congratsText = new()
    {
        Left = 48,
        Right = 48,
        Gap = 10,
        Children = { new Locale("ALL_LANTERNS_TAKEN") { Style = Styles.Display, Align = Align.Center, MaxLines = 1, Shrinks = true }, new Locale("NEW_LANTERNS_SOON") { Style = Styles.Body, Align = Align.Center, Balances = true } },
    };
    private readonly EndlessSaleProgressBar progressBar = new() { Left = 24, Right = 24 };
    private readonly Patience patience = new() { Left = 152, Right = 152, Height = 510 };
    /// <summary>
    /// The number of sags decides how many lanterns hang on the string, here five.
    /// </summary>
    private readonly WaitingTier[] tiers = [.. sags.Select(static sag => new WaitingTier(sag))];
    private PurchaseWatch purchases = null!;
    /// <summary>
    /// The change that is under way. A record that arrives in the middle of it leads to Show, which
    /// has to stop it, or it would go on moving parts that were just put back.
    /// </summary>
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
                patience.At(146, LanternRoom.HighShare),
                waiting.At(706, LanternRoom.LowShare),
                progressBar.At(1002, .85f),
            },
        });
        foreach (var (i, tier) in tiers.Index())
        {
            // The lanterns start at 16, 139, 262, 385 and 508.
            tier.Start = 16 + i * Step;
            waiting.Children.Add(tier);
        }
        Children.Add(purchases = new PurchaseWatch());
    }

    private void Show(IReadOnlyList<EverLastSaleTier> left)
    {
        moving?.Kill();
        var active = left.FirstOrDefault();
        // With nothing left the congratulation takes the place of lantern and contents. The active
        // tier is then an empty one, for which GetRewards yields an empty list.
        lantern.Active = contents.Active = left.Count > 0;
        congratsText.Active = left.Count == 0;
        (lantern.Light, lantern.Alpha, lantern.Shift, lantern.Scale) = (1, 1, Vector2.Zero, Vector2.One);
        lantern.Fill(EverlastManager.GetRewards(active));
        ShowContents(active);
        (freeBtn.Active, buyBtn.Active, freeBtn.Waits, patience.Active) = (active.IsFree, active.IsPaid, Sale.IsClaiming, Sale.IsClaiming);
        if (active.IsPaid)
            buyBtn.Initialise(active.PackageId, active.Cost, "$");
        // left[0] hangs in the big lantern, so place i on the string shows left[i + 1]. With 3
        // tiers left, places 0 and 1 are filled and the rest are hidden.
        for (var i = 0; i < tiers.Length; i++)
        {
            (tiers[i].Shift, tiers[i].Scale, tiers[i].Alpha, tiers[i].Active) = (Vector2.Zero, Vector2.One, 1, i + 1 < left.Count);
            if (tiers[i].Active)
                tiers[i].Show(left[i + 1]);
        }
        progressBar.Initialize(Sale.GetEndlessSaleCurrentProgress(), Sale.GetEndlessSaleTotalProgress());
    }

    private void ShowContents(EverLastSaleTier tier)
    {
        contents.Children.Clear();
        foreach (var (i, reward) in EverlastManager.GetRewards(tier).Index())
        {
            if (i > 0)
                contents.Children.Add(new Label("+") { Style = Styles.Heading.OnPicture() with { Color = Palette.Mist200 } });
            contents.Children.Add(new Row { Gap = 8, Children = { RewardLooks.GetPicture(reward, new Vector2(42, 34)), new Label(OfferGoods.GetWord(reward)) { Style = Styles.Heading.OnPicture() } } });
        }
        // The flames go to the progress bar and are no reward, so they follow without a plus sign.
        if (tier.ammo > 0)
            contents.Children.Add(new Row
            {
                Gap = 5,
                Children = { new Sprite("cards/lantern/flame") { Size = new Vector2(24, 29) }, new Label($"{tier.ammo}") { Style = Styles.Heading.OnPicture() with { Color = Palette.Brass200 } } },
            });
    }

    /// <summary>The lantern goes out, and the first one on the string moves up into its place, where it is lit. The others follow on the string, and a new one ends it.</summary>
    private void LightNext()
    {
        moving?.Kill();
        contents.Active = false;
        // The sale has already moved on when a tier is celebrated, so left[0] is the tier to be
        // lit, not the one that was taken.
        var left = Sale.TiersLeft;
        moving = new Sequence()
            .Append(Tween.Value(() => lantern.Light, 0, GoOutSeconds, light => lantern.Light = light))
            .Join(lantern.FadeTo(0, GoOutSeconds));
        moving.Call(static () => AudioManager.I.PlayEffect(AudioClipNames.endlessCardMove));
        if (left.Length > 0)
            MoveUp(moving, left[0]);
        // The first on the string is left out, as MoveUp deals with it. The others start at .35,
        // .4, .45 and .5 s, one after the other, and the last arrives at .9 s.
        foreach (var (i, tier) in tiers.Index().Skip(1))
            moving.Insert(GoOutSeconds + .05f * i, tier.ShiftTo(new Vector2(MirroredStep(), 0), MoveSeconds).With(Eases.Out));
        moving.Call(() =>
        {
            // Must come before the new sequence is made, because Show kills what moving holds and
            // sets the light to 1. The parts that moved jump back to their places, but now show
            // the following tiers, so the jump isn't seen.
            ShowSale();
            lantern.Light = 0;
            moving = new Sequence().Append(Tween.Value(0, 1, LightSeconds, light => lantern.Light = light));
            // The last place is filled only if at least six tiers are left. That lantern is new on
            // the string and grows in.
            if (tiers[^1] is { Active: true } last)
            {
                last.Scale = Vector2.Zero;
                moving.Join(last.ScaleTo(1, LightSeconds).With(Eases.OutBack));
            }
        }).For(this);
    }

    private void MoveUp(Sequence steps, EverLastSaleTier next)
    {
        var from = (Place: Vector2.Zero, Scale: 1f);
        // At this moment the big lantern has faded out. It takes on the contents, place and size
        // of the first one on the string, which is hidden, and so seems to be that lantern. The
        // place is measured here and not while the steps are put together, so that it fits the
        // layout of the moment. Dividing by WorldScale turns it into the lantern's own units.
        steps.CallAt(GoOutSeconds, () =>
        {
            lantern.Fill(EverlastManager.GetRewards(next));
            (lantern.Alpha, tiers[0].Alpha) = (1, 0);
            from = ((tiers[0].LanternPosition - lantern.WorldPosition) / lantern.WorldScale, WaitingTier.LanternWidth / LanternWidth);
        });
        // done runs from 0 to 1. If the lantern started at a scale of .4, it would be at .4 + .6 *
        // .5 = .7 half way, with half of the distance left.
        steps.Insert(GoOutSeconds, Tween.Run(MoveSeconds, done => (lantern.Shift, lantern.Scale) = (from.Place * (1 - done), new Vector2(from.Scale + (1 - from.Scale) * done))).With(Eases.Out));
    }

    /// <summary>
    /// In a mirrored layout the first lantern hangs at the right, so moving up means moving right.
    /// The real positions tell which way it is.
    /// </summary>
    private float MirroredStep() => tiers[0].WorldPosition.X < tiers[1].WorldPosition.X ? -Step : Step;

    /// <summary>Lies over what is being taken: a tap shows that the player was heard.</summary>
    private sealed class Patience : Node, IClickable
    {
        public void OnClick(PointerEvent pointer) => FindParent<EndlessSaleModal>()!.lantern.Shake(new Vector2(8, 0), ShakeSeconds);

        protected override void Build() => CatchesPointer = true;
    }
}
