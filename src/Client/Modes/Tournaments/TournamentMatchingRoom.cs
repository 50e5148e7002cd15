/*
 * Holds what is known of one room in the bracket and writes its progress into roomState. Seating,
 * results, room ids and pip counts each change the fields first and then call ShowState, which
 * picks the words from them. A room can be watched once SetRoomID has given it an id in the right
 * round; AddSpectator then sends the request, and the answer is handled in Tournament.OnWatching.
 * Reset empties the room for another use.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>One room of the bracket, with its two places: who sits there, how far the game is, and a way to look on at it.</summary>
internal sealed class TournamentMatchingRoom : Node
{
    private readonly int roomIndex;
    private readonly bool isFinal;
    private readonly string title;
    /// <summary>
    /// By seat. An entry stays null until AddPlayer or UpdateStat brings the figures, and
    /// OpenProfile then has to ask for them.
    /// </summary>
    private readonly PlayerStat?[] playerStats = new PlayerStat?[2];
    private readonly Locale roomState;
    private string roomID = "";
    private string? pips;
    private bool isOver;

    /// <param name="state">Where it is written how far the game is.</param>
    public TournamentMatchingRoom(int roomIndex, string title, TournamentSeat[] seats, Locale state)
    {
        (this.roomIndex, this.title, Seats, roomState) = (roomIndex, title, seats, state);
        // The first games are numbered from 0 and the final follows them: with two of them, rooms
        // 0 and 1 are first games and 2 is the final.
        isFinal = roomIndex == TournamentMatchingScreen.QualifierRooms;
        Inset = 0;
        Children.Add([.. seats, state]);
        foreach (var (seat, place) in seats.Index())
            place.Clicked += () => OpenProfile(seat);
    }

    public IReadOnlyList<TournamentSeat> Seats { get; }

    public bool IsFull => Seats.All(static seat => seat.Player != null);

    /// <summary>The game can be looked on at.</summary>
    public bool HasSpectateIcon { get; private set; }

    /// <summary>
    /// Null when the running series is no tournament; then no room becomes watchable through
    /// SetRoomID and no profile opens.
    /// </summary>
    private static Tournament? Current => GameManager.I.series as Tournament;

    public void Reset()
    {
        foreach (var seat in Seats)
            seat.Clear();
        Array.Clear(playerStats);
        (roomID, pips, isOver, HasSpectateIcon) = ("", null, false, false);
        // Written last, since the text depends on the seats and fields just emptied.
        ShowState();
    }

    public void AddPlayer(PlayerInfo player, int seat, bool animate)
    {
        Seats[seat].Seat(player, animate);
        playerStats[seat] = player.playerStats;
        ShowState();
    }

    public void RemovePlayer(int seat)
    {
        Seats[seat].Clear();
        ShowState();
    }

    public void PlayerLost(int seat, bool animate)
    {
        Seats[seat].Grey(animate);
        EndMatch();
    }

    /// <summary>
    /// Needs no seat, because only the loser's place changes its look here; the room just closes.
    /// </summary>
    public void PlayerWon() => EndMatch();

    /// <summary>Which of the two places a player has left who sits in the final now.</summary>
    public int GetOldIndex(string playerID) => Seats[0].Id != "" && Seats[0].Id != playerID ? 1 : 0;

    public void UpdateStat(PlayerStat stat) => playerStats[Tournament.GetTournPlayerIndex(stat.index)] = stat;

    public void SetRoomID(string id)
    {
        roomID = id;
        // A final can be watched only during the finals, a first game at any time after matching.
        // A finished room stays closed even if its id is sent again.
        HasSpectateIcon = !isOver && id != "" && Current?.tournamentState is { } state && (isFinal ? state == TournamentState.Finals : state != TournamentState.Matching);
        ShowState();
    }

    public void UpdatePips(TournPipCount count)
    {
        // Counts for other rooms are passed over; the id tells them apart, so none are taken
        // before SetRoomID has given the matching one.
        if (count.roomID != roomID)
            return;
        // Each below its player, in every language: with blanks Arabic would turn them round.
        pips = LocaleManager.I.GetLocaleString("PIPS_TO_GO", ("NMBR", string.Join(":", count.pipCount ?? [])));
        ShowState();
    }

    /// <summary>
    /// Without an id there is nothing to ask the server for, so the icon stays off. The text does
    /// not depend on it and is not rewritten.
    /// </summary>
    public void ToggleSpectateIcon(bool enable) => HasSpectateIcon = enable && roomID != "";

    /// <summary>Asks the server to let the user look on.</summary>
    public void AddSpectator()
    {
        if (roomID == "")
        {
            ModalManager.I.OpenFloatMessage("GAME_ALREADY_OVER");
            return;
        }
        // Stays open until the answer comes; OnWatching closes it, whether the request is granted
        // or refused.
        ModalManager.I.OpenLoaderModal("LOADING");
        GameManager.I.SendUnnumbered(new AddSpectatorMessage { Payload = new() { roomId = roomID } }, GamePayloadURI.AddSpectator);
        FirebaseManager.LogEvent("player_spectate");
    }

    /// <summary>
    /// The final shows its title alone; a first game adds its progress after the dot.
    /// </summary>
    public void ShowState() => roomState.Text = isFinal ? LocaleManager.I.GetLocaleString(title) : $"{LocaleManager.I.GetLocaleString(title)} · {LocaleManager.I.GetLocaleString(State)}";

    /// <summary>
    /// The first case that fits wins. A finished room says so even if a seat is empty, and a full
    /// one is starting until the first round begins. After that it reads as playing until counts
    /// arrive, and then shows them, such as 120:98.
    /// </summary>
    private string State => isOver ? "MATCH_OVER" : !IsFull ? "WAIT_PLAYERS" : Current?.tournamentState == TournamentState.Matching ? "STARTING" : pips ?? "PLAYING";

    private void EndMatch()
    {
        (isOver, HasSpectateIcon) = (true, false);
        ShowState();
    }

    private void OpenProfile(int seat)
    {
        // The pattern also fails when there is no tournament, so a click does nothing then or
        // after the end.
        if (Current is not { IsOver: false })
            return;
        if (Seats[seat].Player == null)
            ModalManager.I.OpenFloatMessage("SEARCHING_PLAYERS");
        else if (Seats[seat].Player is { playerType: PlayerType.Self })
            ProfileManager.I.OpenSelfProfile();
        else if (playerStats[seat] is { } stat)
            ModalManager.I.OpenProfileSheet(new ProfileSheetData(stat) { canBlockUser = false });
        else
            ProfileManager.I.OpenProfile(Tournament.GetTournIndex(roomIndex, seat), () => playerStats[seat], canBlock: false);
    }
}
