/*
 * Binds each short wire code of a game to the message type it carries and to the side that may
 * send it. The attributes on a constant do this: FromClient for what a player sends, FromServer
 * for what the server sends, both where a code travels either way. RoutedOn on the class names the
 * two routers these codes belong to, and an On argument names just one. The strings are the
 * protocol itself, so a changed value breaks peers that use the old one, and no two constants here
 * may share a value.
 */
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>What a message of a game is about.</summary>
[RoutedOn(RouterHeader.Game, RouterHeader.VipGame)]
public static class GamePayloadURI
{
    /// <summary>
    /// The answer comes under a code of its own, RCA, with another record, so a request and its
    /// answer can't be confused by code.
    /// </summary>
    [FromClient<RoomCheckMessage>] public const string RoomCheck = "RC";
    [FromServer<RoomCheckAckMessage>] public const string RoomCheckAck = "RCA";
    [FromClient<RoomJoinMessage>] public const string RoomJoin = "RJ";
    [FromServer<RoomJoinAckMessage>] public const string RoomJoinAck = "RJA";
    [FromServer<RoomSearchAckMessage>] public const string RoomSearchAck = "RSEA";
    [FromServer<PlayerInfoMessage>] public const string PlayerAdded = "PA";
    [FromServer<GameStartMessage>] public const string GameStart = "GS";
    /// <summary>
    /// One code and one record serve both directions, so the text alone doesn't tell who sent it.
    /// </summary>
    [FromClient<DiceRollMessage>, FromServer<DiceRollMessage>] public const string DiceRoll = "DR";
    [FromClient<TokenMoveMessage>, FromServer<TokenMoveMessage>] public const string TokenMove = "TM";
    [FromServer<TokenMoveResultMessage>] public const string TokenMoveResult = "TMR";
    [FromServer<TurnSwitchMessage>] public const string TurnSwitch = "TS";
    [FromServer<GameEndMessage>] public const string GameEnd = "GE";
    /// <summary>
    /// Shares GameQuitMessage with QuitGameAck; just the code tells the request from the
    /// confirmation.
    /// </summary>
    [FromClient<GameQuitMessage>] public const string QuitGame = "QG";
    [FromServer<GameQuitMessage>] public const string QuitGameAck = "QGA";
    /// <summary>
    /// The non-generic WireMessage names no payload record: the code itself is the whole request.
    /// </summary>
    [FromClient<WireMessage>] public const string StartGame = "SG";
    [FromClient<GameCancelMessage>] public const string GameCancel = "GC";
    [FromServer<RoomPurchaseAckMessage>] public const string RoomPurchaseAck = "RPA";
    [FromClient<WireMessage>] public const string AllMovesDone = "AMD";
    [FromClient<EmojiMessage>, FromServer<EmojiMessage>] public const string EmojiMessage = "EM";
    /// <summary>
    /// The constant has the name of its message type. This compiles because a type argument is
    /// looked up among types only, so the attribute still means the class.
    /// </summary>
    [FromClient<GiftMessage>, FromServer<GiftMessage>] public const string GiftMessage = "GM";
    [FromClient<ChatMessage>, FromServer<ChatMessage>] public const string ChatMessage = "CM";
    [FromClient<UndoMessage>] public const string Undo = "UN";
    [FromServer<UndoAckMessage>] public const string UndoAck = "UNA";
    [FromServer<UpdateDiceMessage>] public const string UpdateDice = "UD";
    [FromClient<FetchDiceMessage>] public const string FetchDice = "FD";
    [FromServer<FetchDiceAckMessage>] public const string FetchDiceAck = "FDA";
    /// <summary>
    /// One letter short of Rematch, which is RMC; codes must be compared whole, not by prefix.
    /// </summary>
    [FromClient<WireMessage>, FromServer<WireMessage>] public const string RedoMove = "RM";
    [FromServer<TossMessage>] public const string Toss = "TO";
    /// <summary>
    /// The code is shared but the types differ: GetPlayerStatMessage from a client,
    /// PlayerStatMessage from the server. Direction is needed as well as the code to choose the
    /// type.
    /// </summary>
    [FromClient<GetPlayerStatMessage>, FromServer<PlayerStatMessage>] public const string PlayerStat = "PS";
    [FromClient<RematchMessage>, FromServer<RematchMessage>] public const string Rematch = "RMC";
    /// <summary>
    /// On names the Game router alone, where the class lists VipGame too.
    /// </summary>
    [FromClient<GameInviteMessage>(On = RouterHeader.Game)] public const string GameInvite = "GI";
    [FromClient<DoubleOfferedMessage>, FromServer<DoubleOfferedMessage>] public const string DoubleOffered = "DO";
    [FromClient<AddSpectatorMessage>] public const string AddSpectator = "AS";
    [FromServer<AddSpectatorAckMessage>] public const string AddSpectatorAck = "ASA";
    [FromClient<RemoveSpectatorMessage>] public const string RemoveSpectator = "RS";
    [FromServer<RemoveSpectatorAckMessage>] public const string RemoveSpectatorAck = "RSA";
    [FromServer<SpectatorAddMessage>] public const string AddSpecBroad = "ASB";
    [FromServer<SpectatorRemoveMessage>] public const string RemoveSpectatorBroadcast = "RSB";
    [FromServer<TournFinalsJoinMessage>] public const string TournFinalsJoin = "TFJ";
    [FromServer<TournPipCountMessage>] public const string TournPipCount = "TP";
    [FromClient<BoardSkinSwitchLogStatRequestMsg>(On = RouterHeader.Game)] public const string BoardSwitchLogStat = "BSLS";
    [FromClient<RejectChallengeMessage>(On = RouterHeader.Game)] public const string RejectPrivateChallenge = "RPC";
    [FromClient<PredictWinTypeMessage>, FromServer<PredictWinTypeMessage>] public const string PredictWinType = "PWT";
    [FromClient<SpectatorRoomJoinMessage>] public const string SpectatorRoomJoin = "SRJ";
    [FromServer<SpectatorRoomJoinAckMessage>] public const string SpectatorRoomJoinAck = "SRJA";
    [FromClient<SpectatorQuitMessage>] public const string SpectatorQuit = "SQ";
    [FromServer<SpectatorQuitAckMessage>] public const string SpectatorQuitAck = "SQA";

    // Known by name, but neither sent nor answered.
    public const string ExtraDiceRoll = "ED";
    /// <summary>
    /// Without a direction attribute no message type is bound to the code.
    /// </summary>
    public const string GetDice = "GD";
    public const string NoOpponent = "NO";
}
