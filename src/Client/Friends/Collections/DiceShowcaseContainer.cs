/*
 * Shows up to three dice under bells, as a row that can be pressed only when it belongs to the
 * player. The sprites are made once and placed by Build; Show changes only their pictures, the
 * plus signs and whether the row takes the pointer.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>Three dice under glass bells on a shelf: what a player shows of his collection.</summary>
public sealed class DiceShowcaseContainer : Pressable
{
    public const int Places = 3;

    private static readonly Vector2 shelf = new(592, 64), bell = new(150, 180), glyph = new(24);

    private readonly Sprite[] dice = [.. Enumerable.Range(0, Places).Select(static _ => new Sprite { Size = new Vector2(78, 62), Left = 36, Top = 84 })];
    private readonly Sprite[] plusSigns = [.. Enumerable.Range(0, Places).Select(static _ => new Sprite("vip/bell/plus") { Size = glyph, Left = 63, Top = 97 })];

    /// <summary>Dice by their ids, an empty text for an empty bell.</summary>
    /// <param name="isOwn">The player can put others there.</param>
    public void Show(IReadOnlyList<string> showcase, bool isOwn)
    {
        // InvitesClick reads this too, so someone else's showcase neither reacts nor looks as if
        // it would.
        CatchesPointer = isOwn;
        for (var place = 0; place < Places; place++)
        {
            // A list shorter than three leaves the remaining bells empty, and entries beyond the
            // third are ignored.
            var id = showcase.ElementAtOrDefault(place) ?? "";
            dice[place].PictureName = id == "" ? null : new DiceCollectible(id, null).Picture;
            plusSigns[place].Active = isOwn && id == "";
        }
    }

    public override bool InvitesClick => CatchesPointer;

    protected override void Build()
    {
        Size = new Vector2(shelf.X, 206);
        Children.Add(new Sprite("vip/shelf") { Size = shelf, Bottom = 0 });
        // Each bell is centred in its third of the shelf: 592 / 3 is about 197.3, so they start at
        // about 23.7, 221 and 418.3. The glass is added last, after the dice and the plus sign it
        // covers.
        for (var place = 0; place < Places; place++)
            Children.Add(new Node
            {
                Size = bell,
                Top = 0,
                Left = shelf.X / Places * (place + .5f) - bell.X / 2,
                Children = { new Sprite("vip/bell/foot") { Size = bell }, dice[place], plusSigns[place], new Sprite("vip/bell/glass") { Size = bell } },
            });
    }

    protected override void Refresh() => Scale = new Vector2(IsPressed ? .98f : 1);
}
