/*
 * Shows players what they own and lets them choose what to use of it. Ownership is read from
 * OwnedCollections, while the choices (dice, board and showcase) are kept in the Profile. Each of
 * the three handlers checks the wish against what is owned and stores the choice within one
 * accounts.Change, then answers the client with the outcome. AddTo puts both records into the user
 * record.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Collections;

/// <summary>The dice and boards that players own. They play with them and show them to others.</summary>
internal sealed class PlayerCollections(AccountStore accounts) : IFeature, IUserRecordPart
{
    /// <summary>
    /// The showcase always has this many places, filled or not.
    /// </summary>
    private const int ShowcasePlaces = 3;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<EquipDice>(RouterHeader.User, UserPayloadURI.EquipDice, TakeDice);
        handlers.OnChange<ActivateBoardReq>(RouterHeader.User, UserPayloadURI.ActivateBoard, LayBoard);
        handlers.OnChange<DiceShowcasePayload>(RouterHeader.User, UserPayloadURI.UpdateDiceShowcase, ShowDice);
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var (owned, profile) = (books.Read<OwnedCollections>(account.Id), books.Read<Profile>(account.Id));
        record.diceData = owned.Dice;
        // ToDictionary throws on a repeated key, so the ids in Boards and Avatars must be
        // distinct.
        record.boards = owned.Boards.ToDictionary(static board => board, static board => new BoardSkinData { boardSkinId = board });
        record.unlockedAvatars = owned.Avatars.ToDictionary(static avatar => avatar, static _ => true);
        record.activeBoardId = profile.BoardId;
        record.showcaseDice = profile.ShowcaseDice;
    }

    private void TakeDice(Connection connection, EquipDice wish)
    {
        var isTheirs = accounts.Change(books =>
        {
            // The plain dice need no ownership; any other must be among the player's own, or the
            // profile stays untouched.
            if (wish.diceID != Profile.PlainDice && !books.Read<OwnedCollections>(connection.Account).HasDice(wish.diceID))
                return false;
            books.Change<Profile>(connection.Account, profile => profile.DiceId = wish.diceID!);
            return true;
        });
        // The answer repeats the id asked for even when it is refused, so only the error tells
        // whether the dice were taken.
        connection.Send(new EquipDiceMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.EquipDice,
            Payload = new() { diceID = wish.diceID, error = isTheirs ? 0 : RequestError.Refused },
        });
    }

    /// <summary>A board that the player does not have changes nothing, and the answer says which one lies there.</summary>
    private void LayBoard(Connection connection, ActivateBoardReq wish)
    {
        var board = accounts.Change(books =>
        {
            var profile = books.Read<Profile>(connection.Account);
            // A wish for the default wins over a board id sent along with it.
            if (wish.setDefault)
                profile.BoardId = "";
            else if (wish.boardId is { } wanted && books.Read<OwnedCollections>(connection.Account).Boards.Contains(wanted))
                profile.BoardId = wanted;
            books.Write(connection.Account, profile);
            return profile.BoardId;
        });
        // Carries the board now stored: a player with "Jade" laid who asks for a board they lack
        // gets "Jade" back.
        connection.Send(new ActivateBoardReqMsg { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.BoardActivated, Payload = new() { boardId = board } });
    }

    /// <summary>Others see the dice, so only those count that the player has. Their places stay empty otherwise.</summary>
    private void ShowDice(Connection connection, DiceShowcasePayload wish)
    {
        var shown = accounts.Change(books =>
        {
            var owned = books.Read<OwnedCollections>(connection.Account);
            // Goes by places, not by what was sent, so the list has three entries even if the wish
            // is short, long or missing. An owner of "1" and "4" who sends "1", "9", "4", "2" gets
            // "1", "", "4": the unowned one leaves a gap instead of moving the others up, and the
            // fourth is ignored.
            var dice = Enumerable.Range(0, ShowcasePlaces).Select(place => wish.dice?.ElementAtOrDefault(place) is { } id && owned.HasDice(id) ? id : "").ToList();
            books.Change<Profile>(connection.Account, profile => profile.ShowcaseDice = dice);
            return dice;
        });
        // Sends back the list as stored, so the client learns which places were left empty.
        connection.Send(new DiceShowcaseMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UpdateDiceShowcase, Payload = new() { dice = shown } });
    }
}
