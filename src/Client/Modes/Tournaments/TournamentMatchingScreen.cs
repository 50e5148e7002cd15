/*
 * Takes the game's news about a tournament and turns it into changes on the bracket. Initialize
 * clears the board for a new tournament; then players are seated, and losses and wins come in.
 * News that is to be animated goes into the step queue, the rest is set at once, and both ways end
 * in the same state. When the fourth player sits, the countdown to the qualifiers is queued, and
 * when both qualifiers are decided, the one to the final. Methods that change what can be watched
 * or said finish with ShowNotice.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>
/// The bracket: a walnut board with brass rails, over the table. What happens is shown one thing after the other; while the page is hidden it waits.
/// </summary>
public sealed partial class TournamentMatchingScreen : BaseComponent, ITournamentMatchingScreen
{
    /// <summary>
    /// Serves both as the number of qualifiers and as the index of the final, which follows them in
    /// rooms.
    /// </summary>
    public const int QualifierRooms = 2;

    private const int Population = 2 * QualifierRooms;

    /// <summary>
    /// Marks a qualifier as soon as its win is reported, not when the animation has run, so a
    /// second report of the same win does nothing. Initialize clears it.
    /// </summary>
    private readonly bool[] decided = new bool[QualifierRooms];

    /// <summary>
    /// Seconds until the final, set from outside and used up by TakeDelay. It must be there before
    /// the queued step for the final reads it.
    /// </summary>
    public float finalStartDelay { get; set; }

    public int selfTournIndex { get; private set; } = -1;

    private static GameManager Manager => GameManager.I;

    private static Tournament? Current => Manager.series as Tournament;

    /// <summary>
    /// Counts qualifier seats alone, because a finalist stands in two places and would be counted
    /// twice.
    /// </summary>
    private int PopulationSeated => Qualifiers.Sum(static room => room.Seats.Count(static seat => seat.Player != null));

    public void Initialize(bool playRoller)
    {
        // Comes first, so that no step or countdown of the last tournament touches the rooms that
        // are reset below.
        ClearAnimationQueue();
        Array.Clear(decided);
        finalStartDelay = 0;
        AudioManager.I.StopEffectInLoop();
        if (playRoller)
            AudioManager.I.PlayEffectInLoop(MatchingScreen.SearchSound);
        foreach (var room in rooms)
            room.Reset();
        foreach (var rail in rails)
            rail.Share = 0;
        ShowTerms();
        ShowNotice();
    }

    public void AddPlayer(PlayerInfo player, bool animate, bool getOldIndex, float timeLeft)
    {
        if (player.playerType == PlayerType.Self)
            selfTournIndex = player.index;
        var (room, seat) = (Tournament.GetTournRoomIndex(player.index), Tournament.GetTournPlayerIndex(player.index));
        // A finalist's index points to the final. With getOldIndex he is put back into the
        // qualifier seat that bears his id.
        if (getOldIndex)
            (room, seat) = FindOldPlace(room, seat, player.id ?? "");
        // Both questions must be asked before the player is seated, as seating changes their
        // answers.
        var isFirst = PopulationSeated == 0;
        var isNew = rooms[room].Seats[seat].Id != player.id;
        rooms[room].AddPlayer(player, seat, animate && isNew);
        if (animate && isNew && !isFirst)
            AudioManager.I.PlayEffect(AudioClipNames.match);
        ShowNotice();
        // The game begins when a new player fills the last of four seats, during matching, and
        // with the user still in. Seating a known player again starts no second countdown.
        if (!isNew || PopulationSeated < Population || Current?.tournamentState != TournamentState.Matching || Manager.gameData?.GetSelfPlayer() is not { tournamentStatus: not TournamentStatus.Out })
            return;
        AudioManager.I.StopEffectInLoop();
        // Without time left and without animation there is nothing to show, so the page closes at
        // once. With animation, a time of zero becomes the usual four seconds in
        // CountDownToQualifier.
        if (timeLeft <= 0 && !animate)
            Active = false;
        else
        {
            // The toss may come before the page has faded in.
            Manager.SetReadQueue(false);
            Queue(() => CountDownToQualifier(timeLeft));
        }
    }

    public void RemovePlayer(int roomIndex, int seat)
    {
        rooms[roomIndex].RemovePlayer(seat);
        ShowNotice();
    }

    /// <summary>
    /// An index outside the bracket is led to the nearest room instead of failing.
    /// </summary>
    public void UpdateStats(PlayerStat stat) => rooms[Math.Clamp(Tournament.GetTournRoomIndex(stat.index), 0, QualifierRooms)].UpdateStat(stat);

    public string GetPlayerId(int roomIndex, int seat) => rooms[roomIndex].Seats[seat].Id;

    public void PlayerLost(int roomIndex, int seat, bool animate)
    {
        if (roomIndex is < 0 or >= QualifierRooms)
            return;
        // The second action sets the same loss without motion, in case the page is hidden while
        // the step runs.
        if (animate)
            Queue(() => GreyOut(roomIndex, seat), () => Qualifiers[roomIndex].PlayerLost(seat, animate: false));
        else
            Qualifiers[roomIndex].PlayerLost(seat, animate: false);
        ShowNotice();
    }

    public void PlayerWon(int roomIndex, int seat, bool animate, bool getOldIndex, string playerID)
    {
        // The old place is looked up before the range check, which would otherwise turn away a win
        // reported with the final's index.
        if (getOldIndex)
            (roomIndex, seat) = FindOldPlace(roomIndex, seat, playerID);
        if (roomIndex is < 0 or >= QualifierRooms || decided[roomIndex])
            return;
        decided[roomIndex] = true;
        if (animate)
            Queue(() => GoUp(roomIndex, seat), () => SeatFinalist(roomIndex, seat, arrives: false));
        else
            SeatFinalist(roomIndex, seat, arrives: false);
        // A player who comes back may find the final begun, or over.
        if (!decided.All(static isDecided => isDecided) || Current is { tournamentState: not TournamentState.Qualifier })
            return;
        // Queued behind the winner's glide, so the countdown begins when he has arrived. A user
        // who won is taken to the table at its end; the others get a new notice.
        if (Current is { selfWon: true })
            Queue(CountDownToFinal);
        else
            Queue(CountDownForOthers);
    }

    public void SetWinner(GameEnd result)
    {
        if (result.ranks is { Length: >= 2 } ranks)
            this.result.SetNames(rooms[QualifierRooms].Seats, ranks);
    }

    public void ShowReward(bool isUserLost)
    {
        // A countdown still running could end in BringToTable, which hides this page and the
        // result with it.
        ClearAnimationQueue();
        result.ShowReward(isUserLost);
    }

    /// <summary>
    /// Unlike PlayerLost, this accepts the final's index too.
    /// </summary>
    public void UpdateRoom(int roomIndex, string roomId)
    {
        if (roomIndex is < 0 or > QualifierRooms)
            return;
        rooms[roomIndex].SetRoomID(roomId);
        ShowNotice();
    }

    public void UpdateFinalRoom(string roomId) => UpdateRoom(QualifierRooms, roomId);

    public void UpdatePips(TournPipCount count)
    {
        foreach (var room in Qualifiers)
            room.UpdatePips(count);
    }

    public void ShowFinalPlaying() => ShowNotice();

    public void ToggleSpectatorIcon(int roomIndex, bool show)
    {
        if (roomIndex is < 0 or > QualifierRooms)
            return;
        rooms[roomIndex].ToggleSpectateIcon(show);
        ShowNotice();
    }

    public void ToggleAllSpectatorIcons(bool show)
    {
        foreach (var room in Qualifiers)
            room.ToggleSpectateIcon(show);
        ShowNotice();
    }

    public void ToggleFinalSpectatorIcon(bool show)
    {
        if (show)
            ToggleAllSpectatorIcons(false);
        ToggleSpectatorIcon(QualifierRooms, show);
    }

    /// <summary>A finalist stands in the place that he has won from, too.</summary>
    private (int Room, int Seat) FindOldPlace(int room, int seat, string playerId)
    {
        // Finalist seat 0 belongs to the winner of room 0, and seat 1 to that of room 1. So (2, 1)
        // leads to room 1, and the id then tells which seat there.
        if (room == QualifierRooms)
            room = seat;
        return (room, Qualifiers[room].GetOldIndex(playerId));
    }

    /// <summary>
    /// The common end of a win, with or without the glide. The winner takes the final's seat that
    /// has his room's number; if his old seat is empty, the room and the rail change but nobody is
    /// seated.
    /// </summary>
    private void SeatFinalist(int roomIndex, int seat, bool arrives)
    {
        Qualifiers[roomIndex].PlayerWon();
        rails[2 * roomIndex + seat].Share = 1;
        if (Qualifiers[roomIndex].Seats[seat].Player is { } winner)
            rooms[QualifierRooms].AddPlayer(winner, roomIndex, arrives);
        ShowNotice();
    }
}
