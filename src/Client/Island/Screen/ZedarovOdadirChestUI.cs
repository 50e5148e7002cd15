/*
 * A chest that can be clicked, and the short scene in which it is opened. Whoever lays it out
 * calls Appear, or sets its alpha, to make it visible. Open swings a hammer and, at the hit, goes
 * on to Raise for a find or to Crumble for an empty chest; both end by calling the same done,
 * which completes the task of Open. The chest does not remove itself afterwards.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Island;

/// <summary>A chest on the sand. A hammer opens it, and what was in it rises out of it.</summary>
public sealed class ZedarovOdadirChestUI : Pressable
{
    private const float SwingSeconds = .34f, RiseSeconds = .36f, Rise = 74, HoverScale = 1.06f;

    private readonly Sprite picture;
    /// <summary>
    /// Path of the closed picture; the open one is found by adding /open to it.
    /// </summary>
    private readonly string look;

    public ZedarovOdadirChestUI(string id, string look)
    {
        (ChestId, Name, Sound, this.look) = (id, id, null, "chest/" + look);
        CatchesPointer = true;
        Pivot = new Vector2(.5f, 0);
        Children.Add(picture = new Sprite(this.look) { Inset = 0, Pivot = new Vector2(.5f, 0) });
    }

    public string ChestId { get; }

    /// <summary>
    /// This scales the chest itself, while Refresh scales only the picture, so hovering does not
    /// disturb the entrance.
    /// </summary>
    public void Appear()
    {
        (Scale, Alpha) = (new Vector2(.3f), 1);
        this.ScaleTo(1, .32f).With(Eases.OutBack);
        AudioManager.I.PlayEffect(IslandSounds.ChestAppears);
    }

    /// <summary>Shows what it holds, and gives it away. The chest stays open until it is taken from the island.</summary>
    /// <param name="found">Nothing in an empty one.</param>
    /// <param name="over">The node that what was found lies on from now on.</param>
    public Task Open(Node? found, Node over, string sound) => Awaitable.FromCallback(done =>
    {
        var hammer = new Sprite("events/hammer") { Size = new Vector2(1.2f * Width), Pivot = new Vector2(.2f, .2f), Rotation = -36 };
        over.Children.Add(hammer);
        hammer.WorldPosition = ToWorld(new Vector2(Width * .78f, Height * .3f));
        // The hammer draws back for 55 % of the .34 s and strikes in the rest; all that follows
        // hangs on the hit.
        new Sequence()
            .Append(hammer.TurnTo(-62, SwingSeconds * .55f).With(Eases.OutQuad))
            .Append(hammer.TurnTo(18, SwingSeconds * .45f).With(Eases.InQuad))
            .Call(() =>
            {
                AudioManager.I.PlayEffect(IslandSounds.ChestHit);
                // An empty chest keeps its closed picture while it fades.
                picture.PictureName = look + (found == null ? "" : "/open");
                picture.Scale = new Vector2(1.12f, .84f);
                picture.ScaleTo(1, .3f).With(Eases.OutBack);
                hammer.FadeTo(0, .2f).OnDone(hammer.Destroy);
                AfterReal(.08, () => AudioManager.I.PlayEffect(sound));
                if (found == null)
                    Crumble(over, done);
                else
                    Raise(found, over, done);
            }).For(this);
    });

    protected override void Refresh() => picture.Scale = new Vector2(IsPressed ? .95f : IsHovered || IsFocused ? HoverScale : 1);

    /// <summary>There was only sand in it.</summary>
    private void Crumble(Node over, Action done)
    {
        var sand = new SandCloud { Size = new Vector2(2 * Width), Scale = new Vector2(.4f) };
        // The sand hangs on the other node, so it does not fade with the chest. Done comes about
        // .55 s after the hit, shortly before the sand is gone at .6 s.
        over.Children.Add(sand);
        sand.WorldPosition = ToWorld(new Vector2(Width / 2, Height * .6f));
        sand.ScaleTo(1, .6f).With(Eases.OutCubic);
        sand.FadeTo(0, .6f).With(Eases.InQuad).OnDone(sand.Destroy);
        this.FadeTo(0, .3f).OnDone(() => AfterReal(.25, done));
    }

    /// <summary>
    /// Done comes .6 s after the hit: .36 s of growing and rising together, then .24 s of rest. The
    /// find is left where it is, for the caller to take further.
    /// </summary>
    private void Raise(Node found, Node over, Action done)
    {
        over.Children.Add(found);
        found.WorldPosition = ToWorld(new Vector2(Width / 2, Height * .4f));
        found.Scale = Vector2.Zero;
        new Sequence()
            .Append(found.ScaleTo(1, RiseSeconds).With(Eases.OutBack))
            .Join(found.MoveInWorld(found.WorldPosition + new Vector2(0, Rise), RiseSeconds).With(Eases.OutCubic))
            .Wait(.24f).Call(done).For(found);
    }
}
