using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// The first move of a player's first game on a server: a hand shows a good one.
public sealed partial class GameBoard
{
    private const int HandTaps = 10_000;

    /// <summary>The places, as their owner counts them, between which the shown moves run: both make the same point in the home.</summary>
    private const int LongWay = 8, ShortWay = 6, Target = 5;

    /// <summary>Until the first turn has ended, or the user has gone another way.</summary>
    private bool tossJustEnded;

    private bool IsFirstMove => tossJustEnded && Config is { isRemoteGame: true, isSpectator: false, gameMode: GameMode.Public }
        && UserManager.I.userData is { gameStat.gamesPlayed: 0, ftueCohort: 0 };

    public void CheckForTutorial()
    {
        Lesson?.HandleGuideHandler();
        if (!IsFirstMove || Game!.GetSelfPlayer() is not { rolledDices: [var die, ..] } self)
            return;
        var place = Target + die;
        if (place is not (LongWay or ShortWay) || GetPointAt(self, place) is not { } source || source.tokens.Count != (place == LongWay ? 3 : 5))
            return;
        ShowWay(source.tokens[^1], GetPointAt(self, Target));
    }

    /// <summary>The hand takes the checker there.</summary>
    private void ShowWay(TokenHandler token, TokenHolder target) => EventManager.I.TriggerEvent(EventType.ShowFTUE, new EventDataGuide
    {
        tutorialType = TutorialType.TokenMoveFtue,
        FindPlaces = () => (ToWorld(token.Spot), ToWorld(target.GetNextTokenPosition(target.GetLandingSlot(token), landingPosition: true))),
        tapCount = HandTaps,
    });

    /// <summary>At the first move only the checkers that the hand may point to are marked; the others can be moved all the same.</summary>
    internal bool IsMarked(TokenHandler token) => !IsFirstMove || IsOnShownWay(token);

    private bool IsOnShownWay(TokenHandler token) =>
        Game?.GetPlayer(token.PlayerIndex) is { } player && player.GetToken(token.TokenIndex) is { Place: LongWay or ShortWay };

    private PointHandler GetPointAt(PlayerData player, int place) => GetPointHandler(Rules.Place.ToPoint(player.index, place))!;
}
