using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Game;

/// <summary>Leads what the server says to the part of the game that it concerns.</summary>
internal static class GameNews
{
    /// <summary>Talk and news do not wait for the board. False for all that does.</summary>
    public static bool ApplyAtOnce(GameSession game, WireMessage message)
    {
        switch (message)
        {
            case EmojiMessage { Payload: { } emoji }: game.Talk.Emoji(emoji); return true;
            case GiftMessage or ChatMessage when game.Talk.IsKnown(message): return true;
            // Whoever comes back hears what was said meanwhile when his board is there.
            case GiftMessage or ChatMessage when game.Table.Board == null: return false;
            case GiftMessage { Payload: { } gift }: game.Talk.Gift(gift); return true;
            case ChatMessage { Payload: { } chat }: game.Talk.Chat(chat); return true;
            case PlayerInfoMessage { Payload: { } player } when game.IsPlaying: game.Manager.TellPresence(player); return true;
            case PlayerStatMessage { Payload: { } stat }: game.Seats.UpdateStats(stat); return true;
            case PredictWinTypeMessage { Payload: { } forecast }: EventManager.I.TriggerEventNew(EventType.OnReceivePredictWinType, forecast); return true;
            case TournPipCountMessage { Payload: { } count }: game.Series?.Apply(count); return true;
            case SpectatorAddMessage { Payload: { } spectator }: game.Watching.Add(spectator); return true;
            case SpectatorRemoveMessage { Payload: { } spectator }: game.Watching.Remove(spectator); return true;
            default: return false;
        }
    }

    public static void Apply(GameSession game, object record)
    {
        switch (record)
        {
            case var _ when game.Series?.Apply(record) == true: break;
            case Chat chat: game.Talk.Chat(chat); break;
            case GiftPayload gift: game.Talk.Gift(gift); break;
            case DiceRoll roll: game.Play.Roll(roll); break;
            case TokenMove move: game.Play.Move(move); break;
            case RedoMove _: game.Play.TakeBack(); break;
            case GameEnd end: game.Ending.End(end, fromRCA: false); break;
            // Behind the picture of a running game comes who of its players is not there.
            case PlayerInfo player when game.IsPlaying: game.Manager.TellPresence(player); break;
            // No player sits down at a table whose game is over. The result stays.
            case PlayerInfo when game.State == GameState.Over: break;
            case PlayerInfo player: game.Seats.Add(player); break;
            case GameStart start: game.Play.Start(start); break;
            case TurnSwitch turn: game.Play.SwitchTurn(turn); break;
            case Toss toss: game.Play.Toss(toss); break;
            case TokenMoveResult result: game.Play.OnMoveResult(result); break;
            case RoomCheckAck answer: game.CatchingUp.OnAnswer(answer); break;
            case RoomJoinAck answer: game.Joining.OnJoined(answer); break;
            case RoomSearchAck answer: game.Joining.OnSearching(answer); break;
            case RoomPurchaseAck purchase: game.Stakes.OnPurchase(purchase); break;
            case UndoAck answer: game.Stakes.OnOtherDice(answer); break;
            case UpdateDice dice: game.Stakes.UpdateDice(dice); break;
            case FetchDiceAck dice: game.Stakes.OnDiceDealt(dice); break;
            case DoubleOffered offer: game.Stakes.OnDouble(offer); break;
            case GameQuit quit: game.Leaving.OnAnswer(quit); break;
            case Rematch answer: game.Ending.OnRematch(answer); break;
            case RemoveSpectatorAck _: game.MoveToLobby(); break;
            case SpectatorRoomJoinAck answer: game.Watching.OnJoined(answer); break;
            case SpectatorQuitAck _: game.Watching.OnStopped(); break;
            // Of a series that is no more, perhaps.
            default: Debug.Log($"{record.GetType().Name} means nothing to this game"); break;
        }
    }
}
