/*
 * Keeps the player's album, its pack counts, times and sale, and tells the views of changes
 * through events. Lobby info gives counts and times through Read, while the whole album comes to
 * SetAlbum after Fetch, a countdown or EndClaim has asked for it. Answers to claims go to the Take
 * methods, which change the album, hand rewards to the user and finish in EndClaim. The flag
 * isOutdated ties the two paths together: SetAlbum sets it when an album arrives during an open
 * request, and EndClaim then asks once more.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Cards;

/// <summary>The player's album of the event that runs. It changes only as the server's answers say.</summary>
public sealed class CardCollection : PlayerPart
{
    /// <summary>
    /// The first is set by SetAlbum and not reset here, so Fetch asks no more after that. The
    /// second marks an album that came while a card request was open.
    /// </summary>
    private bool isFetched, isOutdated;

    public static CardCollectionConfig Table => ConfigManager.I.GetConfig<CardCollectionConfig>();

    /// <summary>Null while nobody is signed in.</summary>
    public static CardCollection? Own => UserManager.I.userData?.Part<CardCollection>();

    public static bool IsUnlocked => FeatureManager.I.IsFeatureUnlocked(FeatureType.CARD_COLLECTION);

    public CardCollectionAlbumData Album { get; private set; } = new();

    /// <summary>Until then only packs and times are known. A new album has a table of its own, which comes a moment later.</summary>
    public bool IsAlbumHere => isFetched && Table.EventId == EventId;

    public NewCards NewCards { get; } = new();

    /// <summary>
    /// Empty while no event time is known, so callers can compare it without a null check.
    /// </summary>
    public string EventId => Album.featureEventTimeData?.currentEventId ?? "";

    public double TimeLeft => Album.featureEventTimeData?.timeLeftToNextEndInSeconds ?? 0;

    /// <summary>
    /// Follows the countdown that Count lowers, so it turns false by itself when the time is up,
    /// before the server has said anything.
    /// </summary>
    public bool IsLive => TimeLeft > 0;

    /// <summary>The packs on sale now.</summary>
    public CcSalesPackData? Sale => IsUnlocked && Album.ccSalesPackData is { IsRunning: true, pkgId: not null } sale ? sale : null;

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        // The pattern also turns away a missing pack, so games without one leave the album and the
        // news alone.
        if (result.cCCardPackRoomData is not { PackType: > 0 } pack)
            return;
        AddPack(pack.PackType);
        PackNews.Count();
    }

    /// <summary>
    /// Lowers the countdowns by the elapsed time and asks the server for new data when one of them
    /// runs out, rather than starting or ending an event by itself.
    /// </summary>
    public override void Count(double elapsed)
    {
        // The single | is needed: it runs both countdowns even when the first has just run out.
        // With || the end time would miss the elapsed time of that tick.
        if (Album.featureEventTimeData is { } time && (RunsOut(ref time.timeLeftToNextStartInSeconds, elapsed) | RunsOut(ref time.timeLeftToNextEndInSeconds, elapsed)))
            AskForAlbum();
        // The sale has its own request, so its start or end does not fetch the whole album again.
        if (Album.ccSalesPackData is { } sale && (RunsOut(ref sale.SaleStartsIn, elapsed) | RunsOut(ref sale.SaleEndsIn, elapsed)))
            Ask(UserPayloadURI.GetCcSalesPackData);
    }

    /// <summary>
    /// Changes only the local count, which the next lobby info may replace, and sends nothing to
    /// the server.
    /// </summary>
    public void AddPack(int type)
    {
        Album.AddPacks(type);
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
    }

    /// <summary>Asks for the whole album, unless it is there.</summary>
    public void Fetch()
    {
        if (!isFetched)
            AskForAlbum();
    }

    /// <summary>
    /// Takes what the lobby knows of the album. It does not set isFetched, because the cards
    /// themselves are not in it.
    /// </summary>
    internal void Read(LobbyInfoGet info)
    {
        // While a request is open the local counts stay. If the lobby's number already left out
        // the pack being opened, TakePack would take it off a second time when the answer comes.
        if (!CardRequests.IsAnyOpen)
            Album.unopenedPacksCounts = info.ccUnopenedCardPacksCounts;
        if (info.featureTimeDataByType?.GetValueOrDefault((int)FeatureEventType.CardCollection) is { } time)
            Album.featureEventTimeData = time;
        // Missing time data or a missing sale leaves the earlier one in place.
        SetSale(info.ccSalesPackData);
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
    }

    internal void SetAlbum(CardCollectionAlbumData album)
    {
        // Ends the trace that AskForAlbum started.
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.CardCollectionTime);
        (Album, isFetched) = (album, true);
        // An album that arrives during a request may or may not hold its result. The answer is
        // still applied to it, and EndClaim then asks for a clean copy.
        isOutdated = CardRequests.IsAnyOpen;
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
        // Comes last, because the check reads the event and its time from the album just stored.
        AlbumNews.Check();
    }

    internal void SetSale(CcSalesPackData? sale)
    {
        // Null means no word about the sale, not that it is over, so nothing is cleared and no
        // event goes out.
        if (sale == null)
            return;
        Album.ccSalesPackData = sale;
        EventManager.I.TriggerEvent(EventType.OnCcSalesPackDataUpdate);
    }

    /// <summary>
    /// Applies an opened pack: the comparison with the old album first, then the changes, then the
    /// events that show them.
    /// </summary>
    internal void Take(OpenCCCardPackResponse answer)
    {
        // An error or an empty pack changes nothing, but still reaches EndClaim below.
        if (answer is { error: 0, openedPackData.Cards: { Count: > 0 } cards })
        {
            // Must be built before the album changes, as it holds differences to the old state.
            // With 2 wild cards before and 3 in the answer, WildCardsWon is 1; after SetWildCards
            // it would be 0. Likewise a card counts as a duplicate, with its grade as stars, only
            // if it was owned before this pack.
            var opened = new OpenedPack(answer.packType, [.. cards.Select(card => new OpenedCard(card, Album.IsCardOwned(card) ? Table.GetGrade(card) : 0))],
                StarsBefore: Album.Stars, WildCardsWon: answer.updatedWildCardCount - Album.WildCards, Completion.Of(answer.setCompleteRewards, answer.albumCompleteRewards));
            Album.TakePack(answer.packType);
            // Has to stand before AddCard, after which the pack's cards would count as owned and
            // none would be new.
            NewCards.Add(cards.Where(card => !Album.IsCardOwned(card)));
            cards.ForEach(Album.AddCard);
            // The answer carries totals, not gains, so they replace the old numbers.
            Album.SetWildCards(answer.updatedWildCardCount, answer.updatedDuplicateStars);
            Take(opened.Completion);
            EventManager.I.TriggerEventNew(EventType.OnOpenCardCollectionPackResponse, opened);
            // The completions are not queued while the pack's own modal is open; the event above
            // has already handed them over inside the opened pack.
            Completions.Queue(opened.Completion, unlessOpen: nameof(PackModal));
        }
        EndClaim();
    }

    /// <summary>
    /// Applies a wild card spent on a chosen card. Here the server sends the new set data whole, so
    /// no single card is added.
    /// </summary>
    internal void Take(UseCCWildCardAck answer)
    {
        if (answer is { error: 0, cardToUnlock: { } card })
        {
            Album.collectionSetsData = answer.newSetData;
            // The answer has no star total, so the present one is handed back unchanged.
            Album.SetWildCards(answer.newWildCardCount, Album.Stars);
            var completion = Completion.Of(answer.setCompleteRewards, answer.albumCompleteRewards);
            Take(completion);
            EventManager.I.TriggerEventNew(EventType.CardOpenedWithWildCard, new UnlockedCard(card, completion));
            Completions.Queue(completion, unlessOpen: ModalNames.CardCollectionSetPopup);
        }
        EndClaim();
    }

    /// <summary>
    /// Swaps wild cards for rewards; no cards change, so nothing can be completed by it.
    /// </summary>
    internal void Take(ConvertCCWildCardsToCurrencyAck answer)
    {
        if (answer.error == 0)
        {
            Album.SetWildCards(answer.newWildCardCount, Album.Stars);
            User.AddGameRewardsInfo(answer.wildCardConversionRewards);
        }
        EndClaim();
    }

    /// <summary>
    /// Each request starts the trace that SetAlbum stops, so whole albums should be asked for
    /// through here.
    /// </summary>
    private static void AskForAlbum()
    {
        FirebasePerformanceLogger.I.StartPerformanceTrace(TraceNames.CardCollectionTime);
        Ask(UserPayloadURI.GetCardCollectionAlbumData);
    }

    /// <summary>
    /// Joins the rewards of all completions into one list, so a set and the album finished together
    /// are paid in one go.
    /// </summary>
    private void Take(IReadOnlyList<Completion> completed) => User.AddGameRewardsInfo(completed.SelectMany(static one => one.Rewards));

    /// <summary>
    /// Runs after success and failure alike, so views waiting for an answer are refreshed in both
    /// cases.
    /// </summary>
    private void EndClaim()
    {
        // The album that came meanwhile may have known of it already, or be another one.
        if (isOutdated)
            AskForAlbum();
        // Cleared after asking, so one late album leads to one new request and not to one per
        // claim.
        isOutdated = false;
        EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate);
    }
}

/// <summary>What was in a pack, as its opening shows it.</summary>
internal sealed record OpenedPack(int Type, IReadOnlyList<OpenedCard> Cards, int StarsBefore, int WildCardsWon, IReadOnlyList<Completion> Completion);

/// <param name="Stars">What it brings when the player has it already; 0 for a new one.</param>
internal sealed record OpenedCard(CardCollectionCardData Card, int Stars);

/// <summary>
/// Carries the completions along, so that whoever shows the card can go on to them.
/// </summary>
internal sealed record UnlockedCard(CardCollectionCardData Card, IReadOnlyList<Completion> Completion);

/// <summary>A set that is complete now, or the whole album (0), and what that has brought.</summary>
internal sealed record Completion(int Set, IReadOnlyList<GameRewardsInfo> Rewards)
{
    /// <summary>
    /// Sets come first and the album last. If set 3 and the album are finished together, the result
    /// is 3 and then 0; null or empty input gives no entries.
    /// </summary>
    public static IReadOnlyList<Completion> Of(Dictionary<int, List<GameRewardsInfo>>? sets, List<GameRewardsInfo>? album) =>
    [
        .. (sets ?? []).Select(static set => new Completion(set.Key, set.Value)),
        .. album is { Count: > 0 } ? [new Completion(0, album)] : Array.Empty<Completion>(),
    ];
}
