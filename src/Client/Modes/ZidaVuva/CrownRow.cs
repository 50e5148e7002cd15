using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>How well the player has beaten a bot at best: one crown for a win, three for the highest.</summary>
internal sealed class CrownRow : Row
{
    private const int Most = 3;

    public CrownRow(ZidaVuvaMatchConditionEnum best)
    {
        (Height, Gap) = (28, 5);
        for (var number = 0; number < Most; number++)
        {
            var isWon = number <= best.GetBotCrownIndex();
            Children.Add(new Sprite(Icons.Crown) { Name = isWon ? "Crown" : null, Size = new Vector2(27), Tint = isWon ? Palette.Brass300 : new(0xFF47619F) });
        }
    }
}
