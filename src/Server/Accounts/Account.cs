using System.Globalization;

namespace Ruzizezare.Server.Accounts;

/// <summary>A player as one transaction sees it. What else is known of the player lies in records, see <see cref="Books.Read{T}"/>.</summary>
/// <param name="GameCode">The public name by which other players find this one.</param>
internal sealed record Account(long Id, string GameCode, DateTimeOffset Created, long Gold, long Gems)
{
    private const string GameCodeLetters = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ"; // none that is easily mistaken for another
    private const int GameCodeLength = 8;

    /// <summary>The account's id on the wire.</summary>
    public string UserId => Id.ToString(CultureInfo.InvariantCulture);

    public static string NewGameCode(Random secrets) => secrets.GetString(GameCodeLetters, GameCodeLength);
}
