/*
 * Keeps one checker's state and point index, from which Place is worked out at each read, so the
 * two Put methods set both together.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

/// <summary>One checker.</summary>
public sealed class TokenData(int playerIndex, TokenInfo info)
{
    public readonly int index = info.id;   // within its player
    public readonly int playerIndex = playerIndex;
    public int pointIndex = info.position;   // 0 to 23; -1 on the bar; beyond the edge when borne off
    /// <summary>
    /// OnBoard counts only with a valid point index; otherwise Place answers the bar.
    /// </summary>
    public TokenState state = info.state;
    /// <summary>
    /// Null becomes an empty array, so HasTokenAttribute can search it without a check.
    /// </summary>
    public readonly TokenSpecialAttribute[] tokenSpecialAttribute = info.specialAttribute ?? [];

    /// <summary>Where it stands, see <see cref="Rules.Place"/>.</summary>
    public int Place => state switch
    {
        TokenState.BearingOff => Rules.Place.Tray,
        TokenState.OnBoard when Rules.Place.IsPoint(pointIndex) => Rules.Place.OfPoint(playerIndex, pointIndex),
        _ => Rules.Place.Bar,
    };

    public bool HasTokenAttribute(TokenSpecialAttribute attribute) => tokenSpecialAttribute.Contains(attribute);

    internal void PutOnPoint(int place)
    {
        pointIndex = Rules.Place.ToPoint(playerIndex, place);
        // This never yields Bar, so a checker that is hit has to go through PutOnBar.
        state = place > Rules.Place.Tray ? TokenState.OnBoard : TokenState.BearingOff;
    }

    internal void PutOnBar()
    {
        pointIndex = Rules.Place.OffBoardPoint;
        state = TokenState.Bar;
    }
}
