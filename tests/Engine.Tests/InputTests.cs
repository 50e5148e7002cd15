/*
 * Checks how taps, drags and keys find their receiver. `Pad` notes each event it gets in `Seen`,
 * and the tests compare these notes after the driver has played the gestures. Among overlapping
 * nodes the topmost that takes input gets the tap, and back handlers are asked from the newest to
 * the oldest until one accepts.
 */
using System.Numerics;

namespace Ruzizezare.Engine.Tests;

public class InputTests
{
    /// <summary>
    /// Plays both parts of a drag, the dragged piece and the target below it.
    /// </summary>
    private sealed class Pad : Node, IClickable, IDraggable, IDropTarget
    {
        public Pad() => CatchesPointer = true;

        public List<string> Seen { get; } = [];
        public void OnClick(PointerEvent pointer) => Seen.Add("click");
        public void OnBeginDrag(PointerEvent pointer) => Seen.Add("begin");
        /// <summary>
        /// The pointer counts downwards and the anchored position upwards, hence the minus. Without
        /// it the piece would run away from the pointer vertically.
        /// </summary>
        public void OnDrag(PointerEvent pointer) => AnchoredPosition += new Vector2(pointer.Step.X, -pointer.Step.Y);
        public void OnEndDrag(PointerEvent pointer) => Seen.Add("end");
        public void OnDrop(PointerEvent pointer) => Seen.Add($"drop of {pointer.Dragged?.Name}");
    }

    private static Pad At(string name, float x) => new() { Name = name, Width = 100, Height = 100, AnchoredPosition = new Vector2(x, 0) };

    [Fact]
    public void AShakyTapIsAClickAndADragIsDroppedOnWhatLiesBelow()
    {
        using var driver = new StageDriver();
        var (target, piece) = (driver.Add(At("target", 200)), driver.Add(At("piece", -200)));
        var from = StageDriver.MiddleOf(piece);
        // A way of about 6 units is still a tap, so neither a begin nor an end is noted.
        driver.Drag(from, from + new Vector2(5, 3));
        Assert.Equal(["click"], piece.Seen);
        driver.Drag(from, StageDriver.MiddleOf(target));
        // The real drag adds no second click, although the pointer goes down and up on the piece
        // here too.
        Assert.Equal(["click", "begin", "end"], piece.Seen);
        Assert.Equal(["drop of piece"], target.Seen);
        Assert.True(Vector2.Distance(target.WorldPosition, piece.WorldPosition) < 15);
    }

    /// <summary>
    /// All four clicks hit the same spot. The first goes to `above`, which was added later, the
    /// second to `below` thanks to its layer, the third to `above` again as `below` takes no input,
    /// and the fourth to nobody.
    /// </summary>
    [Fact]
    public void TheTopmostTakesTheTapUnlessInputIsOff()
    {
        using var driver = new StageDriver();
        var (below, above) = (driver.Add(At("below", 0)), driver.Add(At("above", 0)));
        driver.Click(above);
        below.Layer = 1;
        driver.Click(above);
        below.TakesInput = false;
        driver.Click(above);
        driver.Stage.Input.Blocked = true;
        driver.Click(above);
        Assert.Equal(["click", "click"], above.Seen);
        Assert.Equal(["click"], below.Seen);
    }

    [Fact]
    public void EscapeEndsAtTheNewestHandlerThatWantsIt()
    {
        using var driver = new StageDriver();
        var seen = new List<string>();
        // The list runs from the oldest to the newest. The shy handler is asked first and
        // declines, the dialog accepts, and so the scene is never asked.
        foreach (var (name, wants) in new[] { ("scene", true), ("dialog", true), ("shy", false) })
            driver.Stage.Input.BackHandlers.Add(() =>
            {
                seen.Add(name);
                return wants;
            });
        driver.Press(Key.Escape);
        Assert.Equal(["shy", "dialog"], seen);
    }

    /// <summary>The program goes on, as it does after a click.</summary>
    [Fact]
    public void WhatFailsAtAKeyIsReported()
    {
        using var driver = new StageDriver();
        driver.Stage.Input.KeyPressed += static (_, _) => throw new InvalidOperationException("Ouch!");
        driver.Press(Key.Enter);
        // The exception ends up among the driver's problems and does not come out of `Press`.
        Assert.Contains("Ouch!", Assert.Single(driver.Problems));
    }
}
