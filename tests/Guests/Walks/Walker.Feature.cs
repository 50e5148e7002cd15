/*
 * Gives a walker one feature of the lobby to live for. Settle picks an entry from the table, whose
 * function changes the server's books so that the end of that feature is near. UseHands then asks
 * LiveInFeature first on each turn; it clicks within the feature's dialogs, plays for it, or finds
 * the way back, and returns false to leave the turn to the ordinary choices. It relies on what
 * Click has learned about exits, so that he doesn't leave as soon as he has come.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Coop;
using Ruzizezare.Client.Island;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Modes.Puzzles;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Island;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Modes.Puzzles;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Worlds.Walks;

// Some come for one feature and stay until its end, which hardly anybody sees who clicks at random.
internal sealed partial class Walker
{
    /// <summary>Things in the lobby, one of the pages behind each, and what brings the player almost to the end there. He does it on another device, and goes on here.</summary>
    private static readonly (string Thing, Type Home, string What, Action<GameServer, Books, long, Random> Do)[] features =
    [
        ("island", typeof(ZedarovOdadirMainModal), "comes to the island's last treasure", static (server, books, account, _) =>
        {
            var island = server.Get<Island>();
            var record = island.Open(books, account);
            if (island.IsComplete(record))
                return;
            // Comes before the next line, which reads the record's level: all levels before the
            // last then count as finished, and only the last is left to play.
            island.GoTo(record, island.Table.NumLevels);
            (record.FinishedLevels, record.Bomb, record.KnowsChests, record.Ammo) = (record.Level - 1, null, true, 20);
            books.Write(account, record);
        }),
        ("tower", typeof(CoOpEventPageModal), "finds keys", static (server, books, account, chance) =>
        {
            // The partner is found first, and the keys are added to whatever the record holds by
            // then.
            FindPartner(server, books, account, chance);
            server.Get<CoopEvent>().Change(account, books, static record => record.Ammo += 200);
        }),
        ("dice", typeof(ReroZurerModal), "comes far with dice", static (server, books, account, _) => ComeFar(server.Get<ReroZurer>(), books, account)),
        ("propeller", typeof(VadavariReroModal), "comes far with propellers", static (server, books, account, _) => ComeFar(server.Get<VadavariRero>(), books, account)),
        ("card-collection", typeof(CardCollectionAlbumModal), "finds all cards but one", FindCards),
        ("puzzles", typeof(PuzzlesModal), "lifts the last piece of a picture", static (server, books, account, chance) =>
        {
            var table = server.Get<GameTables>().GetConfig<PuzzlesConfig>();
            var picture = chance.Next(table.StageCount);
            // Tiles count from zero: in a picture of 9 pieces the index becomes 8, that of the
            // last one.
            server.Get<Puzzles>().Apply(new CustomDataUpdate { puzzlesLastPlayedStageIndex = picture, puzzlesLastCompletedTileIndex = table.GetTileCount(picture) - 1 }, new(), account, books);
        }),
        ("race", typeof(LiveOpsRaceLeaderboardModal), "leads the race", static (server, books, account, _) =>
        {
            // No race, or one whose prize has been claimed, is left alone.
            if (server.Get<TokenRaces>().Open(account, books) is not { IsClaimed: false } race)
                return;
            // Added to the score, not set, so doing it again takes him further ahead.
            race.Score += 12;
            books.Write(account, race);
        }),
        ("rival", typeof(ZeduRovodiMainPopUp), "leaves his rival behind", static (server, books, account, _) =>
        {
            if (server.Get<RivalRaces>().Open(account, books) is not { IsClaimed: false } race)
                return;
            // Measured by the race's own pace, so a lead means as much in a fast race as in a slow
            // one: at a pace of 3 it adds 24.
            race.Score += 8 * race.Pace;
            books.Write(account, race);
        }),
    ];

    /// <summary>
    /// Null for a walker without a feature. While it is set, fate draws no wishes for him, and
    /// LiveInFeature goes before his other ideas.
    /// </summary>
    private (string Thing, Type Home, string What, Action<GameServer, Books, long, Random> Do)? passion;

    /// <summary>From now on he comes for one feature, and has what it takes.</summary>
    public void Settle()
    {
        // Thing becomes his favourite, which FindInLobby compares with the names of nodes or their
        // parents, so the entries must be spelt as the lobby names them.
        passion = Pick(hands, features);
        (favourite, isDevoted, isToPlayForYears) = (passion.Value.Thing, true, true);
    }

    /// <summary>
    /// Adds 20 rolls and lifts the points to 200 short of the highest tier, but never lowers them.
    /// If that tier needs 5000, then 300 points become 4800, while 4900 stay.
    /// </summary>
    private static void ComeFar(Server.Passes.AmmoPass pass, Books books, long account) => pass.Change(books, account, record =>
        (record.Round.Rolls, record.Round.Points) = (record.Round.Rolls + 20, Math.Max(record.Round.Points, pass.Table.GetMinPointsToReach(pass.Table.GetMaxTier()) - 200)));

    /// <summary>Does whatever there is to do in his feature, and now and then plays for it. Anything else only keeps him from it.</summary>
    /// <returns>False if he has another idea.</returns>
    private bool LiveInFeature(List<Node> choices)
    {
        // One turn in six is left to ordinary behaviour even with a passion, so that he doesn't
        // see his feature alone.
        if (passion is not var (thing, home, _, _) || hands.Next(6) == 0)
            return false;
        // Choices are searched again before each click, since the last one may have closed the
        // dialog or changed what it offers. If ten are drawn and the third click closes it, he
        // stops after three. A button that has once closed a dialog is among the exits and no
        // longer counts.
        if (FindOwn(choices).Count > 0)
            for (var more = Pick(hands, [1, 1, 10]); more > 0 && FindOwn(FindChoices()) is { Count: > 0 } own; more--)
            {
                Click(Pick(hands, own), "stays and clicks");
                Live(Pick(hands, pace));
            }
        else if (FindDialogs().Any(IsOwn) && hands.Next(3) != 0)
        {
            // One of his dialogs is open but has nothing of its own to click. In one of three such
            // cases he doesn't wait and tries the branches below, lest he be stuck before it.
            Note("looks what it shows him");
            Live(2);
        }
        else if (IsHome && hands.Next(4) == 0 && choices.Find(static node => node is Button && node.FindParent<ArenaCard>() != null) is { } game)
            Click(game, "plays for his feature and clicks");
        else if (IsHome && hands.Next(2) == 0 && FindInLobby(choices, thing) is { } way)
            Click(way, "comes back and clicks");
        else if (TopDialog == null || hands.Next(2) == 0)
            return false;
        else
        {
            // Reached only with a dialog on top and after the other ways have failed, and then in
            // half of the cases. In the other half UseHands may click in that dialog.
            Note("has not come for this and presses Escape");
            Press(Key.Escape);
        }
        // Tells UseHands that the turn is used up.
        return true;

        // The page in the table stands for its whole namespace, so the feature's other dialogs
        // count as his too. No dialog is never his.
        bool IsOwn(BaseModal? dialog) => dialog?.GetType().Namespace == home.Namespace;

        // What is neither known to lead away nor only explains something.
        List<Node> FindOwn(List<Node> all) => all.FindAll(node => node is not IconButton && IsOwn(node.FindParent<BaseModal>()) && !exits.Contains(KindOf(node)));
    }
}
