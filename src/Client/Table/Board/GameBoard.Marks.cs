/*
 * Shows the medals that features put on checkers, and tells those features what happens to them.
 * The attributes of a checker come from the game's data, and MarkCatalog leads from an attribute
 * to its mark. ShowMarks sets medals at once, while DealMarks lets them fly to their checkers
 * first. The Tell methods are called as moves land, hit or are taken back, and reach a mark's
 * handlers by way of ForEachMark, which passes over marks that are not shown.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// What features have marked checkers for.
public sealed partial class GameBoard
{
    private const float DealSeconds = .7f;

    private readonly AmmoPieces ammo;

    /// <summary>Where the medals of the user's checkers are counted.</summary>
    public MarkCounter markCounter { get; init; } = new();

    /// <summary>
    /// May be null: a board without meters skips the calls to them.
    /// </summary>
    internal MeterRow? meters { get; init; }

    /// <summary>Where the user's last checker in the tray lies, in the world; null while he has none there.</summary>
    public Vector2? LastBorneOff => GetBearingSlotHandler(pivotIndex).tokens.LastOrDefault()?.WorldPosition;

    /// <summary>Where the next checker on a point would lie, in the world.</summary>
    internal Vector2? GetNextPlace(int point) =>
        GetPointHandler(point) is { } handler ? ToWorld(handler.GetNextTokenPosition(handler.tokens.Count, landingPosition: true)) : null;

    /// <summary>The medals of a feature that lie on the board now.</summary>
    internal IEnumerable<TokenHandler> GetMarked(TokenSpecialAttribute attribute) =>
        tokenHandlers.SelectMany(static side => side).Where(token => token.IsActive && GetData(token) is { state: not TokenState.BearingOff } data && data.HasTokenAttribute(attribute));

    internal void ShowAmmo() => ammo.Show();

    private void ListenForMarks()
    {
        // Runs while the board registers its events, as it only fills eventsToListen.
        foreach (var (attribute, mark) in MarkCatalog.All(Stage))
        {
            foreach (var change in mark.ChangesOn)
                Listen(change, ShowAllMarks);
            if (mark.DealtOn is { } deal)
                Listen(deal, () => DealMarks(attribute, mark));
        }

        // Adds to the reactions already there, since several marks may name the same event and an
        // assignment would keep just the last. For an event without any, null plus the new
        // delegate gives that delegate.
        void Listen(EventType type, Action react) => eventsToListen[type] = eventsToListen.GetValueOrDefault(type) + (_ => react());
    }

    private void ShowAllMarks()
    {
        foreach (var token in tokenHandlers.SelectMany(static side => side))
            if (GetData(token) is { } data)
                ShowMarks(token, data);
    }

    /// <summary>
    /// Replaces the whole list. Of two attributes where one has no mark, or a mark that is not
    /// shown, one medal remains.
    /// </summary>
    private void ShowMarks(TokenHandler token, TokenData data) =>
        token.Medals = [.. from attribute in data.tokenSpecialAttribute let mark = MarkCatalog.Find(Stage, attribute) where mark?.IsShown() == true select mark.Picture()];

    private void DealMarks(TokenSpecialAttribute attribute, CheckerMark mark)
    {
        if (!mark.IsShown())
            return;
        foreach (var token in GetMarked(attribute))
        {
            // Taken off so that the medal is not seen on the checker while it still flies there.
            // This clears the medals of other features too, and ShowMarks brings them back on
            // landing.
            token.Medals = [];
            var medal = new Sprite(mark.Picture()) { Width = CheckerFigure.MedalWidth, Height = CheckerFigure.MedalWidth };
            selectedTokenParent.Children.Add(medal);
            medal.FollowTransform(token, (WorldPosition + token.WorldPosition) / 2, DealSeconds).OnDone(() =>
            {
                medal.Destroy();
                // Asked again on landing, as the game may have changed during the flight.
                if (GetData(token) is { } data)
                    ShowMarks(token, data);
            });
        }
    }

    private void TellOfOpening()
    {
        // Goes on only while the turn counts add up to 0: with 1 and 0 the game is already under
        // way. Without a game the sum is null, which is not 0 either, so this returns as well.
        if (Game?.GetPlayers().Sum(static player => player.turnCount) != 0)
            return;
        ammo.Deal();
        meters?.OnGameOpened();
        foreach (var (attribute, mark) in MarkCatalog.All(Stage))
            if (mark.GameOpened is { } opened && mark.IsShown() && GetMarked(attribute).Any())
                Stage.Log.Guard(this, $"{attribute}, game opened,", opened);
    }

    private void TellOfBearingOff(TokenHandler token)
    {
        // Marks hear of both players' checkers, but the counter takes only the user's, once for
        // each shown mark. GetMarked would not do here, since it leaves out checkers that are
        // borne off.
        TellMarks(token, static mark => mark.BorneOff);
        if (token.PlayerIndex == Game!.selfIndex)
            ForEachMark(token, (attribute, mark) => markCounter.Collect(attribute, mark, token));
    }

    private void TellOfReturn(TokenHandler token)
    {
        // Called before the checker sets out on its way back, unlike the bearing off, which is
        // told on arrival.
        TellMarks(token, static mark => mark.TakenBack);
        if (token.PlayerIndex == Game!.selfIndex)
            markCounter.TakeBack(token);
    }

    private void TellMarks(TokenHandler token, Func<CheckerMark, Action<MarkedChecker>?> choose) => ForEachMark(token, (attribute, mark) =>
    {
        // The data can be taken as present, because ForEachMark found the attribute in it.
        if (choose(mark) is { } react)
            Stage.Log.Guard(this, $"{attribute}, marked checker,", () => react(new(GetData(token)!, token, token.PlayerIndex == Game!.selfIndex)));
    });

    private void ForEachMark(TokenHandler token, Action<TokenSpecialAttribute, CheckerMark> act)
    {
        foreach (var attribute in GetData(token)?.tokenSpecialAttribute ?? [])
            if (MarkCatalog.Find(Stage, attribute) is { } mark && mark.IsShown())
                act(attribute, mark);
    }

    /// <summary>
    /// Looked up anew at each call by the checker's two indices; null without a game, or when the
    /// game has no such player or checker.
    /// </summary>
    private static TokenData? GetData(TokenHandler token) => Game?.GetPlayer(token.PlayerIndex)?.GetToken(token.TokenIndex);
}
