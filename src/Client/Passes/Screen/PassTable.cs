/*
 * Lays out five dice or dials on a field of 640 by 500 and hands each throw, dimming and lighting
 * on to them. The constructor settles once, by hasCup, whether they are tumbler dice beside a cup
 * or propeller dials without one. Throw and Light address them by their place in the array, 0 to 4
 * from left to right. The lights that fly to the score live in a layer of their own and are
 * destroyed when they arrive.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Passes;

/// <summary>The table that a roll is thrown on, with five dice or dials. 640 wide.</summary>
internal sealed class PassTable : Node
{
    /// <summary>One after the other comes to rest.</summary>
    private const float FirstRests = .5f, NextRests = .2f, TrailDelay = .1f, TrailSeconds = .5f;

    private static readonly Vector2 cupMouth = new(372, 290);

    private readonly PassDie[] dice;
    private readonly Node trails = new() { Inset = 0, Layer = 2 };
    private readonly Sprite? cup;

    public PassTable(bool hasCup)
    {
        (Width, Height, KeepsDirection) = (640, 500, true);
        if (hasCup)
        {
            cup = new("events/cup/empty") { Rotation = -97 };
            Place(cup, new(96, 128), new(321, 283));
            cup.Scale = new(1.1f);
            Children.Add(cup);
        }
        // Middles of the places, in a shallow arc. The length of this array also sets how many
        // dice there are.
        Vector2[] places = hasCup ? [new(82, 362), new(201, 380), new(320, 386), new(439, 380), new(558, 362)] : [new(78, 340), new(199, 352), new(320, 356), new(441, 352), new(562, 340)];
        dice = [.. places.Select(place =>
        {
            // Layout y grows downwards, so the y of the way from die to cup is turned round: the
            // first place, (82, 362), gives (290, 72).
            PassDie die = hasCup ? new TumblerDie((cupMouth - place) * new Vector2(1, -1)) : new PropellerDial();
            Place(die, die.Size, hasCup ? place + new Vector2(0, 17) : place + new Vector2(0, 6));
            return die;
        })];
        Children.Add(dice);
        Children.Add(trails);

        static void Place(Node node, Vector2 size, Vector2 middle) => (node.Size, node.Left, node.Top) = (size, middle.X - size.X / 2, middle.Y - size.Y / 2);
    }

    public void Reset()
    {
        foreach (var die in dice)
            die.Reset();
    }

    /// <summary>
    /// Needs at least five faces, one for each die. The last argument grows by .2 from die to die:
    /// .5, .7, .9, 1.1, 1.3.
    /// </summary>
    public void Throw(IReadOnlyList<int> faces)
    {
        cup?.Shake(new(10, 4), .3f);
        for (var i = 0; i < dice.Length; i++)
            dice[i].Throw(faces[i], i, FirstRests + NextRests * i);
    }

    public void Dim()
    {
        foreach (var die in dice)
            die.Dim();
    }

    /// <summary>These make a combination. Each sends a light to what counts the points.</summary>
    public void Light(IEnumerable<int> chosen, Node target)
    {
        foreach (var die in chosen.Select(place => dice[place]))
        {
            die.Light();
            // Inactive until its delay is over, so that it does not show on the die before it
            // flies.
            var trail = new Trail { Active = false };
            trails.Children.Add(trail);
            trail.WorldPosition = die.WorldPosition;
            trail.FollowTransform(target, new(target.WorldPosition.X, (target.WorldPosition.Y + die.WorldPosition.Y) / 2), TrailSeconds, .5f)
                .Delay(TrailDelay).OnStart(() => trail.Active = true).OnDone(trail.Destroy);
        }
    }

    private sealed class Trail : Node
    {
        protected override float Bleed => 12;

        protected override void Build() => Size = new(28);

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Disc(14, 14, 14, Palette.Brass300, .8f, blur: 5);
            canvas.Disc(14, 14, 6, SKColors.White);
        }
    }
}
