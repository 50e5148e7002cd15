using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Table;

/// <summary>How the two sides are told apart: the first is light, the second dark. A board may have its own shades, and all that stands for a player wears them.</summary>
internal static class SideColors
{
    /// <summary>A player's checker, as it lies on the board that is on the table.</summary>
    public static string FindChecker(int playerIndex) => Find<Picture>("checker", playerIndex, SkinOnTable);

    /// <summary>With what the names of the plain dice begin that go with these checkers.</summary>
    public static string FindDie(int playerIndex) => Find<DieColors>("die", playerIndex, SkinOnTable);

    /// <param name="skin">The board's own shades. One without any has the usual ones.</param>
    public static string FindChecker(int playerIndex, string skin) => Find<Picture>("checker", playerIndex, skin);

    private static string SkinOnTable => (GameManager.I.gameBoard as GameBoard)?.TokenSkin ?? "";

    private static string Find<T>(string piece, int playerIndex, string skin) where T : class
    {
        var color = playerIndex == 0 ? "ivory" : "night";
        var own = $"{piece}/{skin}/{color}";
        return Stage.Current.Catalog.Find<T>(own) != null ? own : $"{piece}/{color}";
    }
}
