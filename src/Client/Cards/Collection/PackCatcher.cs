/*
 * Shows packs flying into an album at the side of the screen. Catch finds the catcher that is
 * there or adds one, and Take slides it in and starts a flight for each pack. Land counts each
 * arrival, and after the last one the catcher slides out and destroys itself.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>Slides in from the side when the player has been given packs, and counts them as they fly in.</summary>
internal sealed class PackCatcher : Node
{
    private const float SlideSeconds = .3f, StaysSeconds = .6f, Beyond = 140;

    private readonly Sprite album = new("lobby/album") { Size = new Vector2(84, 76) };
    private readonly Badge count = new();
    /// <summary>
    /// Packs still in the air. More may be added while earlier ones fly, and the catcher stays
    /// until this is down to 0.
    /// </summary>
    private int landing;

    /// <summary>Takes the pictures of packs away from a screen that is done with them.</summary>
    public static void Catch(IReadOnlyList<Node> packs)
    {
        var catcher = AnimationManager.I.Find<PackCatcher>();
        if (catcher == null)
            AnimationManager.I.Children.Add(catcher = new PackCatcher());
        catcher.Take(packs);
    }

    protected override void Build()
    {
        Size = new Vector2(112, 104);
        End = 16;
        AnchoredPosition = new Vector2(0, 120);
        Surface = new PanelSurface();
        Shift = new Vector2(Beyond, 0);
        Children.Add([album, count]);
    }

    private void Take(IReadOnlyList<Node> packs)
    {
        landing += packs.Count;
        // The album counts the new packs already, so those in the air are taken off: with 5 in the
        // album and 2 flying the badge starts at 3 and climbs back to 5.
        count.Count = Math.Max(0, (CardCollectionManager.Own?.Album.GetTotalUnopenedPacksCount() ?? 0) - landing);
        // Also stops a departure under way, which would end in Destroy.
        Stage.Tweens.KillAll(this);
        this.ShiftTo(Vector2.Zero, SlideSeconds).With(Eases.OutBack);
        AudioManager.I.PlayEffect(AudioClipNames.swooshDailyTask);
        // The flights start after the slide, at .3, .42, .54 and so on.
        foreach (var (i, pack) in packs.Index())
            AnimationManager.I.ShowItemCreditAnim(() => Copy(pack), album, pack.WorldPosition, itemCount: 1, new() { delay = SlideSeconds + i * .12f, endScale = .4f }, Land);
    }

    /// <summary>
    /// Each pack must be a Sprite with a picture.
    /// </summary>
    private static Sprite Copy(Node pack) => new(((Sprite)pack).PictureName!) { Size = pack.Size };

    private void Land()
    {
        count.Count++;
        if (--landing > 0)
            return;
        // In a mirrored layout the catcher stands on the other side, so it leaves that way.
        var way = new Vector2(IsMirrored ? -Beyond : Beyond, 0);
        new Sequence().Wait(StaysSeconds).Append(this.ShiftTo(way, SlideSeconds).With(Eases.InBack)).Call(Destroy).For(this);
    }
}
