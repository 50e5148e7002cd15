/*
 * Plays the opening of a case: the lid springs up on its hinge, then the goods rise one after the
 * other from behind the body. The caller hands in makers, not nodes, because the room for a thing
 * depends on how many there are.
 */
using System.Numerics;

namespace Ruzizezare.Client.Store;

/// <summary>A traveller's case. It opens, and what is in it comes up.</summary>
internal sealed class TravelCase : Node
{
    private const float Hinge = 206, Foot = 214, Rise = 130, OpenSeconds = .35f, RiseSeconds = .4f, Apart = .06f;

    private static readonly Vector2 art = new(480, 350);

    /// <summary>
    /// The pivot counts from the lower edge, so the hinge, 206 below the top of 350, becomes 1 -
    /// 206 / 350, about .41.
    /// </summary>
    private readonly Sprite lid = new("cards/case/lid") { Size = art, Pivot = new Vector2(.5f, 1 - Hinge / art.Y) };
    private readonly Node goods = new() { Size = art };

    protected override void Build()
    {
        Size = art;
        KeepsDirection = true;
        Children.Add([lid, goods, new Sprite("cards/case/body") { Size = art }]);
    }

    public void Open(IReadOnlyList<Func<Vector2, Node>> contents)
    {
        // A second call may come while the lid still moves, so its old tween goes before the new
        // one starts.
        Stage.Tweens.KillAll(this);
        goods.Children.Clear();
        lid.Scale = new Vector2(1, .04f);
        new Sequence().Append(lid.ScaleTo(1, OpenSeconds).With(Eases.Spring)).For(this);
        var room = contents.Count switch { 1 => new Vector2(210, 158), 2 => new Vector2(176, 136), 3 => new Vector2(134, 112), _ => new Vector2(104, 92) };
        // Three things get 124 each, with centres at 116, 240 and 364, even about the middle of
        // the 480 wide art.
        var step = 372f / contents.Count;
        foreach (var (i, make) in contents.Index())
        {
            var thing = make(room);
            // Those in the middle stand a little further back.
            var foot = Foot - (i % 2 == 1 ? 16 : 0);
            (thing.Left, thing.Top) = (54 + (i + .5f) * step - thing.Width / 2, foot - thing.Height);
            thing.Shift = new Vector2(0, -Rise);
            thing.Alpha = 0;
            goods.Children.Add(thing);
            // The third thing waits .35 + .06 * 2 = .47 seconds and stays invisible until then.
            new Sequence().Wait(OpenSeconds + Apart * i).Call(() => thing.Alpha = 1).Append(thing.ShiftTo(Vector2.Zero, RiseSeconds).With(Eases.Spring)).For(thing);
        }
    }
}
