using System.Numerics;
using Ruzizezare.Client.Store;

namespace Ruzizezare.Client.Passes;

/// <summary>The thing of an ammo pass, where it stands for rolls: a full cup, or propellers.</summary>
internal static class PassThing
{
    /// <summary>Breaks the upper edge of a dialog.</summary>
    public static Node Make(PassNames names)
    {
        if (names == PassNames.ReroZurer)
            return new Sprite("events/cup/full") { Size = new Vector2(240, 302), Top = -224, IgnoreLayout = true };
        return new Node
        {
            Size = new Vector2(400, 200),
            Top = -134,
            IgnoreLayout = true,
            KeepsDirection = true,
            Children = { Dial(2, 0, 34, 1.1f), Dial(3, 232, 34, 1.1f), Dial(4, 124, 14, 1.6f) },
        };
    }

    public static Prize PrizeOf(PassNames names, int count) =>
        new(room => new Sprite($"events/icons/{names.Thing}") { Size = room }, $"{count}", names.Unit);

    private static PropellerDial Dial(int number, float left, float top, float scale)
    {
        var dial = new PropellerDial { Left = left, Top = top, Scale = new Vector2(scale) };
        dial.Show(number);
        return dial;
    }
}
