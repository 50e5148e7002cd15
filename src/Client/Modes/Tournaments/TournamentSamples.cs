/*
 * Puts tournament pages into the gallery by feeding the game made-up server messages. Most samples
 * go through Show, which signs a user in, starts a tournament game, seats the first players and
 * then tells further events on a timer. Check, End and Say build those messages and hand them
 * straight to the GameManager, so the pages go through the same message handling as in play. The
 * modals and the introduction need no game and just open after signing in.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>A tournament as it would come from a server, to be looked at without playing up to it.</summary>
internal sealed class TournamentSamples : IContent
{
    /// <summary>
    /// A person's position here is the number called who below. The first is the user himself, and
    /// positions 0 to 3 are also the qualifier places.
    /// </summary>
    private static readonly string[] people = ["Leyla", "Marco", "Nadia", "Otto"];

    public void AddTo(Catalog catalog)
    {
        Sample("tournament-choose", ModalNames.TournamentModal);
        Sample("tournament-stats", ModalNames.TournStatsModal);
        catalog.ModalSample("modes/tournament-info", static _ => TournamentInfo.Open());
        // Two of four seats are filled, so the bracket stays in its matching state and no
        // countdown begins.
        catalog.Sample("modes/tournament-filling", static () => Show(seated: 2));
        catalog.Sample("modes/tournament-full", static () => Show(seated: 4));
        // The user has won his qualifier, while the other one is still being played. Two seconds
        // later that game's pip count arrives, addressed by the room id that Check gives to it.
        catalog.Sample("modes/tournament", static () => Show(seated: 4, static () => Check(TournamentState.Qualifier, Out(1), Final(0), Waiting(2), Waiting(3)),
            static () => Say(GamePayloadURI.TournPipCount, new TournPipCountMessage { Payload = new() { roomID = "second", pipCount = [87, 112] } })));
        // Begins like the sample before, but then the second qualifier ends as well, so a winner
        // can be seen going up.
        catalog.Sample("modes/tournament-up", static () => Show(seated: 4,
            static () => Check(TournamentState.Qualifier, Out(1), Final(0), Waiting(2), Waiting(3)),
            static () => End(room: 1, winner: 0)));
        // Here the user is out and two others play the final; room 2 is the final, and its first
        // seat wins.
        catalog.Sample("modes/tournament-won", static () => Show(seated: 4,
            static () => Check(TournamentState.Finals, Out(0), Final(1), Final(2), Out(3)),
            static () => End(room: 2, winner: 0)));

        catalog.Sample("modes/tournament-new", static () =>
        {
            SignIn();
            Stage.Current.Scenes.Load(SceneNames.Home);
            // Home is loaded first and gets a second to stand before the introduction is called
            // up.
            GameManager.I.After(1, static () => EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)FeatureType.TOURNAMENT));
            return new Node { Inset = 0 };
        });

        void Sample(string name, string modal) => catalog.ModalSample($"modes/{name}", modals =>
        {
            SignIn();
            modals.OpenModal(modal);
        });
    }

    /// <summary>
    /// Replaces the signed-in user and his figures, so that a sample does not depend on the one
    /// looked at before.
    /// </summary>
    private static void SignIn()
    {
        UserManager.I.userData = new UserData(new UserPayload
        {
            name = "Leyla",
            avatarId = "faces/leyla",
            gameCode = "7KQ2MDXA",
            coins = 12_450,
            gems = 340,
            xp = 3000,
            seasonPassData = new() { seasonNumber = 1, seasonEndTime = 100_000 },
            experimentData = new() { [Experiment.BetLevelLock] = 1 },
        });
        // The f makes this a division of fractions, about .23; with two whole numbers it would be
        // 0.
        UserManager.I.userData.tournStats = new() { tournamentsPlayed = 31, tournamentsWon = 7, finalsReached = 15, winStreak = 2, totalEarnings = 48_500, highestBet = 10_000, tournWinRate = 7 / 31f };
    }

    /// <param name="events">What the server tells then, two seconds apart.</param>
    private static Node Show(int seated, params Action[] events)
    {
        SignIn();
        // The game must know that it is a tournament before the answer about joining arrives, so
        // Init comes before Say.
        GameManager.I.Init(new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, matchType = MatchType.Tournament, roomCost = 2500, isRemoteGame = true });
        Say(GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage
        {
            Payload = new()
            {
                roomId = "first",
                tournamentId = "sample",
                roomCost = 2500,
                coins = 12_450,
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                matchType = MatchType.Tournament,
                players = [.. Enumerable.Range(0, seated).Select(static i => Card(i, i, TournamentStatus.Qualifier))],
            },
        });
        // The first event comes after 1.5 seconds and the second after 3.5, which leaves the page
        // time to appear and each event time to be seen.
        foreach (var (i, tell) in events.Index())
            GameManager.I.After(1.5 + 2 * i, tell);
        // An empty node is enough for the gallery, since what is to be seen is brought up by the
        // game itself.
        return new Node { Inset = 0 };
    }

    /// <summary>
    /// Tells the whole state of a tournament at once. The coins are those of the join message less
    /// the stake: 12,450 - 2,500 = 9,950. The final has an id just when the state is Finals, and an
    /// empty one before.
    /// </summary>
    private static void Check(TournamentState state, params PlayerInfo[] players) => Say(GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage
    {
        Payload = new()
        {
            roomId = "first",
            roomCost = 2500,
            coins = 9950,
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.Tournament,
            gameState = GameState.Matching,
            tournamentState = state,
            players = players,
            roomIndToId = ["first", "second", state == TournamentState.Finals ? "final" : ""],
        },
    });

    /// <summary>
    /// Ranks follow the seats of the room: winner 0 gives [1, 2], any other number [2, 1].
    /// </summary>
    private static void End(int room, int winner) => Say(GamePayloadURI.GameEnd, new GameEndMessage
    {
        Payload = new() { ranks = winner == 0 ? [1, 2] : [2, 1], winScores = winner == 0 ? [1, 0] : [0, 1], roomIndex = room },
    });

    /// <summary>
    /// Fills in the header that a message from the server would bring, then delivers it directly,
    /// without a connection.
    /// </summary>
    private static void Say(string uri, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI, message.Sequence) = (RouterHeader.Game, uri, 1);
        GameManager.I.OnMessage(message);
    }

    private static PlayerInfo Waiting(int who) => Card(who, who, TournamentStatus.Qualifier);

    private static PlayerInfo Out(int who) => Card(who, who, TournamentStatus.Out);

    /// <summary>
    /// Finalists have the indexes after the four qualifier places. Whole-number division sends
    /// persons 0 and 1 to 4, and 2 and 3 to 5, so the winner of a pair gets that pair's place.
    /// </summary>
    private static PlayerInfo Final(int who) => Card(who, 4 + who / 2, TournamentStatus.Final);

    /// <summary>
    /// Who and index are separate because a finalist keeps his name and face but moves to another
    /// place. Who must lie between 0 and 3.
    /// </summary>
    private static PlayerInfo Card(int who, int index, TournamentStatus status)
    {
        var player = new PlayerInfo
        {
            id = people[who],
            name = people[who],
            avatarID = $"faces/{people[who].ToLowerInvariant()}",
            index = index,
            tournamentStatus = status,
            playerType = who == 0 ? PlayerType.Self : PlayerType.Remote,
            xp = 3000,
            coins = 5000,
            playerStats = new() { name = people[who] },
        };
        // Gives the player his tokens on the board before he is put into a message.
        BoardData.PlaceTokens(player, RoomType.Classic);
        return player;
    }
}
