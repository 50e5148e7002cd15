using Microsoft.Data.Sqlite;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>Brings the messages of games into their rooms. Room and seat follow from the connection, never from what the message says.</summary>
internal sealed class GameMessages(Matchmaker matchmaker, Clients clients, AccountStore accounts, ServerSettings settings) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        matchmaker.SearchForgotten += account =>
        {
            if (clients.Find(account) is { } connection)
                TellOfAbsence(connection, RouterHeader.Game);
        };
        clients.CameOrWent += account =>
        {
            if (clients.Find(account) is { } connection)
                matchmaker.FindRoomOf(account)?.OnLineBack(connection);
        };
        foreach (var header in (string[])[RouterHeader.Game, RouterHeader.VipGame])
        {
            handlers.On<RoomJoin>(header, GamePayloadURI.RoomJoin, (connection, wish) => Join(connection, header, wish));

            handlers.On<RoomCheck>(header, GamePayloadURI.RoomCheck, (connection, check, message) =>
            {
                if (!matchmaker.TryResumeWatching(connection, check.roomId ?? ""))
                    matchmaker.StopWatching(connection, () => Play(connection, message, (room, seat) => room.Resume(seat, check)));
            });
            On<DiceRoll>(GamePayloadURI.DiceRoll, static (room, seat, roll) => room.KeepRoll(seat, roll.testDiceNums));
            On<FetchDice>(GamePayloadURI.FetchDice, static (room, seat, _) => room.FetchDice(seat));
            On<TokenMove>(GamePayloadURI.TokenMove, static (room, seat, move) => room.MoveToken(seat, move));
            OnBare(GamePayloadURI.RedoMove, static (room, seat) => room.RedoMove(seat));
            OnBare(GamePayloadURI.AllMovesDone, static (room, seat) => room.EndTurn(seat));
            On<DiceUndo>(GamePayloadURI.Undo, static (room, seat, _) => room.ReRoll(seat));
            On<DoubleOffered>(GamePayloadURI.DoubleOffered, static (room, seat, message) => room.Double(seat, message));
            On<PredictWinType>(GamePayloadURI.PredictWinType, static (room, seat, _) => room.PredictWinType(seat));
            On<GameQuit>(GamePayloadURI.QuitGame, static (room, seat, quit) => room.Quit(seat, quit));
            On<GameCancel>(GamePayloadURI.GameCancel, static (room, seat, _) => room.Quit(seat, new GameQuit()));
            handlers.On<Rematch>(header, GamePayloadURI.Rematch, AnswerRematch);
            On<Chat>(GamePayloadURI.ChatMessage, static (room, seat, line) => room.Say(seat, line));
            On<Emoji>(GamePayloadURI.EmojiMessage, static (room, seat, emoji) => room.ShowEmoji(seat, emoji));
            handlers.On<GiftPayload>(header, GamePayloadURI.GiftMessage, (connection, gift, message) =>
            {
                // The client has taken the price out of the purse already, and the gift may come too late for its game.
                accounts.Change(books => books.TellPurse(connection.Account));
                Play(connection, message, (room, seat) => room.GiveGift(seat, gift));
            });
            On<GetPlayerStat>(GamePayloadURI.PlayerStat, static (room, seat, wanted) => room.SendStat(seat, wanted));

            void On<TPayload>(string uri, Action<Room, Seat, TPayload> play) where TPayload : class =>
                handlers.On<TPayload>(header, uri, (connection, payload, message) => Play(connection, message, (room, seat) => play(room, seat, payload)));

            void OnBare(string uri, Action<Room, Seat> play) => handlers.On(header, uri, (connection, message) => Play(connection, message, play));
        }
    }

    /// <summary>What the player reads, where a client has no words of its own for it.</summary>
    public static string? Explain(JoinError refusal) => refusal == JoinError.MembersOnly ? "VIP_MEMBERS_ONLY" : null;

    private void Join(Connection connection, string header, RoomJoin wish)
    {
        // The player has another line by now, and may have thought better of it there.
        if (connection.IsRetired)
            return;
        // He may have left a game that he looked on at without a word, and would take what is said there for his opponent's.
        matchmaker.StopWatching(connection);
        try
        {
            var error = matchmaker.Join(connection, wish);
            if (error == JoinError.None)
                return; // the room answers
            var account = accounts.Change(books => books.Find(connection.Account)!);
            Refuse(new RoomJoinAck
            {
                errorCode = error,
                errorMessage = Explain(error),
                coins = account.Gold,
                gems = account.Gems,
            });
        }
        catch (SqliteException fault) when (BooksException.FindAdvice(fault, settings) is { } advice)
        {
            // Without an answer the client would search on.
            settings.Log($"The stake of a game cannot be written: {fault.Message}");
            Refuse(new RoomJoinAck { errorCode = JoinError.NothingKept, errorMessage = advice });
        }

        void Refuse(RoomJoinAck answer)
        {
            (answer.gameMode, answer.gameType, answer.roomId) = (wish.gameMode, wish.gameType, wish.roomId);
            connection.SendNumbered(header, GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage { Payload = answer });
        }
    }

    /// <summary>By then the room may be gone. A player who wanted no other game need not hear of it.</summary>
    private void AnswerRematch(Connection connection, Rematch answer, WireMessage message)
    {
        if (matchmaker.FindRoomOf(connection.Account) is { } room)
            room.Post(connection, seat => room.AnswerRematch(seat, answer), isNumbered: message.Count != 0);
        else if (answer.accepted)
            connection.Send(new RematchMessage { RouterHeader = message.RouterHeader, PayloadURI = GamePayloadURI.Rematch, Sequence = 1, Payload = new() { message = "OPPONENT_LEFT" } });
    }

    private void Play(Connection connection, WireMessage message, Action<Room, Seat> play)
    {
        if (matchmaker.FindRoomOf(connection.Account) is { } room)
            room.Post(connection, seat =>
            {
                // Who has not heard of a rematch yet still speaks at the table before it.
                if (message.Table is not null && message.Table != room.Id && !seat.IsUnaware)
                    return;
                if (message.Count != 0)
                    seat.LastWord = message.Count;
                play(room, seat);
            }, isNumbered: message.Count != 0);
        else
            TellOfAbsence(connection, message.RouterHeader!);
    }

    /// <summary>The player has no game, and this in the purse.</summary>
    private void TellOfAbsence(Connection connection, string header)
    {
        var account = accounts.Change(books => books.Find(connection.Account)!);
        var reason = matchmaker.GetAbsence(account.Id, out var hasStakeAgain);
        connection.SendNumbered(header, GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage
        {
            Payload = new RoomCheckAck
            {
                errorCode = reason,
                errorMessage = hasStakeAgain ? "GAME_LOST" : null,
                coins = account.Gold,
                gems = account.Gems,
            },
        });
        if (reason == Absence.PlayerLeft)
            connection.WhenHeard(() => accounts.Change(books => MissedEnd.Forget(books, account.Id)));
    }
}
