/*
 * A pack that can be pressed, with a badge for how many there are. Show sets the resting state and
 * undoes what Wait and FlyTo have done, so it must be called again after either. The button itself
 * carries the shift and size of these states; trembling and the answer to the pointer are left to
 * the picture inside, so the two do not disturb each other.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>The packs of one type on the cloth.</summary>
internal sealed class PackButton : Pressable
{
    private const float EmptyAlpha = .38f, EmptyScale = .8f;

    private readonly Sprite pack;
    private readonly Badge count = new();
    private Tween? trembling;

    public PackButton(int type, Action<int> open)
    {
        Type = type;
        Name = string.Create(CultureInfo.InvariantCulture, $"Pack {type}");
        Size = new Vector2(162, 216);
        CatchesPointer = true;
        Sound = null;
        Children.Add([pack = new Sprite(CardPackReward.GetPicture(type)) { Inset = 0 }, count]);
        Clicked += () => open(type);
    }

    public int Type { get; }

    public override bool InvitesClick => count.Count > 0 && base.InvitesClick;

    public void Show(int packs)
    {
        Settle();
        count.Count = packs;
        (Alpha, Shift) = (packs > 0 ? 1 : EmptyAlpha, Vector2.Zero);
        Scale = new Vector2(packs > 0 ? 1 : EmptyScale);
        TakesInput = true;
    }

    /// <summary>Until the server has answered no other one can be opened.</summary>
    public void Wait(bool isChosen)
    {
        TakesInput = false;
        if (isChosen)
            trembling = pack.TurnTo(3, .07f).Loop(swing: true).For(pack);
    }

    /// <summary>
    /// Settling and emptying the badge sit in a Call, so they happen when the sequence plays and
    /// not when it is built.
    /// </summary>
    public Sequence FlyTo(Vector2 way, float seconds) => new Sequence().Call(() =>
    {
        Settle();
        count.Count = 0;
    }).Append(this.ShiftTo(way with { Y = -way.Y }, seconds)).Join(this.ScaleTo(.98f, seconds));

    /// <summary>
    /// A press counts before hovering, and an empty pack does not grow under the pointer.
    /// </summary>
    protected override void Refresh() => pack.Scale = new Vector2(IsPressed ? .97f : IsHovered && InvitesClick ? 1.04f : 1);

    private void Settle()
    {
        // A killed tween leaves the picture at the angle it had reached, so that is set back too.
        trembling?.Kill();
        pack.Rotation = 0;
    }
}
