using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>One checker moved with one or more dice. Who sends it fills the checker, the dice, the start and autoMoved;
/// the rules work out the rest where the move is played.</summary>
public class TokenMove
{
    [JsonPropertyName("TI")] public int tokenIndex; // the checker's index within its player
    [JsonPropertyName("AI")] public int activeIndex; // the seat that moves
    [JsonPropertyName("NM")] public List<int>? nums; // the dice used; their sum is the distance
    [JsonPropertyName("SP")] public int start; // -1 from the bar
    [JsonPropertyName("EP")] public int end; // outside 0 to 23 when the checker is borne off
    [JsonPropertyName("FB")] public bool fromBar;
    [JsonPropertyName("TB")] public bool toBearingOff;
    [JsonPropertyName("HT")] public int hitTokenIndex; // the opponent's checker sent to the bar; -1 when none
    [JsonPropertyName("AM")] public bool autoMoved; // the forced move of the roll, which every client has already played by itself
    [JsonPropertyName("TH")] public bool AllTokensHomeXpGiven; // experience was given for bringing all checkers home
}

public class TokenMoveMessage : WireMessage<TokenMove>;

/// <summary>The server's result of a move.</summary>
public class TokenMoveResult
{
    [JsonPropertyName("TH")] public bool AllTokensHomeXpGiven; // the move brought all checkers home and earned experience
}

public class TokenMoveResultMessage : WireMessage<TokenMoveResult>;
