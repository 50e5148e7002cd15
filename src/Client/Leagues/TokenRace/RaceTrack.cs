using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The racers in their toys: those who are ahead are further to the right, and the player's own toy is the large one in front.</summary>
internal sealed class RaceTrack : Node
{
    private const float GlideSeconds = .7f, LeaveSeconds = .9f, ComeSeconds = .8f, Apart = .08f, OwnSize = .8f;

    /// <summary>Of the others, the furthest first.</summary>
    private static readonly (string Color, float Height, float Size)[] lanes = [("sky", 210, .44f), ("violet", 247, .5f), ("jade", 290, .56f), ("garnet", 338, .64f)];

    private static readonly float[] byRank = [536, 440, 330, 210, 96];

    private readonly List<RaceToy> others = [];
    private RaceToy own = null!;
    private RaceTheme? theme;

    protected override void Build()
    {
        Left = 0;
        Size = new Vector2(640, 500);
        KeepsDirection = true;
    }

    /// <param name="racers">In their order. The first time they stand there, from then on they drive to their places.</param>
    public void Show(RaceTheme newTheme, IReadOnlyList<LiveOpsRaceUserInfo> racers)
    {
        var glides = theme == newTheme;
        Prepare(newTheme);
        var ownRank = racers.TakeWhile(static racer => !racer.isUser).Count() + 1;
        own.Seat(racers[ownRank - 1].GetPlayerMiniInfo(), ownRank);
        PlaceOwn(ownRank, glides);
        // Each racer keeps the colour, whatever becomes of the rank.
        var rivals = racers.Index().Where(static racer => !racer.Item.isUser).OrderBy(static racer => racer.Item.name, StringComparer.Ordinal).ToArray();
        foreach (var (lane, toy) in others.Index())
        {
            toy.Active = lane < rivals.Length;
            if (!toy.Active)
                continue;
            var rank = rivals[lane].Index + 1;
            toy.Seat(rivals[lane].Item.GetPlayerMiniInfo(), rank);
            PlaceOther(lane, rank, ownRank, glides);
        }
        WindUp();
    }

    /// <summary>Before a race no other racer is there yet.</summary>
    public void ShowStart(RaceTheme newTheme, int rivals)
    {
        Prepare(newTheme);
        own.Seat(UserManager.I.userData?.GetPlayerMiniInfo(), rank: 0);
        PlaceOwn(2, glides: false);
        foreach (var (lane, rank) in new[] { 1, 4, 3, 5 }.Index())
        {
            others[lane].Active = lane < rivals;
            others[lane].Seat(player: null, rank: 0);
            PlaceOther(lane, rank, ownRank: 2, glides: false);
        }
        WindUp();
    }

    /// <summary>All come in from the left, the first one first.</summary>
    public void Enter()
    {
        foreach (var (number, toy) in All.OrderByDescending(static toy => toy.AnchoredPosition.X).Index())
        {
            var (x, y) = (toy.AnchoredPosition.X, -toy.AnchoredPosition.Y);
            toy.Stand(x - FarAway, y);
            toy.Go(x, y, ComeSeconds).With(Eases.OutCubic).Delay(Apart * number);
        }
    }

    /// <summary>All race off to the right.</summary>
    public void Leave(Action done)
    {
        foreach (var (number, toy) in All.Index())
            toy.Go(toy.AnchoredPosition.X + FarAway, -toy.AnchoredPosition.Y, LeaveSeconds).With(Eases.InQuad).Delay(Apart * number);
        After(LeaveSeconds + Apart * lanes.Length, done);
    }

    /// <summary>Out of the window, however wide it is.</summary>
    private float FarAway => 760 + Stage.Side;

    private IEnumerable<RaceToy> All => [own, .. others.Where(static toy => toy.Active)];

    private void WindUp()
    {
        foreach (var (number, toy) in All.Index())
            toy.WindUp(.2f * number);
    }

    private void Prepare(RaceTheme newTheme)
    {
        if (theme == newTheme)
            return;
        theme = newTheme;
        Children.Clear();
        others.Clear();
        others.AddRange(lanes.Select(lane => newTheme.MakeToy(lane.Color, lane.Size)));
        own = newTheme.MakeToy("brass", OwnSize);
        Children.Add([.. others, own]);
    }

    private void PlaceOwn(int rank, bool glides) => Put(own, Math.Clamp(byRank[rank - 1], 120, 500), own is ToyCar ? 389 : 340, glides);

    /// <summary>On the road each has a lane. In the air those next to the player fly above, so that no racer is hidden.</summary>
    private void PlaceOther(int lane, int rank, int ownRank, bool glides) =>
        Put(others[lane], byRank[rank - 1], own is ToyCar ? lanes[lane].Height : Math.Abs(rank - ownRank) % 2 == 1 ? 168 + 8 * rank : 292 + 12 * rank, glides);

    private static void Put(RaceToy toy, float x, float y, bool glides)
    {
        if (glides)
            toy.Go(x, y, GlideSeconds).With(Eases.InOutQuad);
        else
            toy.Stand(x, y);
    }
}
