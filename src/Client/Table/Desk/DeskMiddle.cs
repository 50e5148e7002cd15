namespace Ruzizezare.Client.Table;

/// <summary>
/// The middle of the column, between the two players. It belongs to the pot until something else needs the room: then the sum goes up beside the menu.
/// </summary>
internal sealed class DeskMiddle(PlayerHandler far, PlayerHandler near, MeterRow meters) : Node, IFurniture
{
    /// <summary>From the column's upper edge to the room below the other player's panel. News that open there take nothing from the pot.</summary>
    public const float PotTop = 220;

    private const float Gap = 16, AboveMeters = 20, LeastForPot = 280, FadeSeconds = .24f;

    private readonly Pot.Rosette rosette = new();
    private DeskPlan? desk;
    private Node? guest;

    public Pot Pot { get; } = new();

    /// <summary>Lies on the cloth, under the players and what they say.</summary>
    public Node PotPlace { get; } = new();

    /// <summary>The pot has come or gone.</summary>
    public event Action? Changed;

    public bool ShowsPot => desk != null && guest == null && PotPlace.Height >= LeastForPot;

    /// <summary>There is something to win.</summary>
    public bool HasStake
    {
        get;
        set
        {
            field = value;
            ShowPot(0);
        }
    }

    /// <summary>What fills the middle, in place of the pot; null gives it back.</summary>
    public void Let(Node? to)
    {
        if (guest == to)
            return;
        guest = to;
        far.AreWordsCovered = near.AreWordsCovered = to != null;
        ShowPot(FadeSeconds);
        Changed?.Invoke();
    }

    void IFurniture.TakePlace(DeskPlan? plan)
    {
        desk = plan;
        // What fills the middle may still be here, and must not go to sleep on the way to its other place.
        PotPlace.Active = plan != null;
        Fit();
        ShowPot(0);
        Changed?.Invoke();
    }

    protected override void Build() => PotPlace.Children.Add([rosette, Pot]);

    protected override void OnCreate()
    {
        base.OnCreate();
        far.Resized += Fit;
        near.Resized += Fit;
        meters.Changed += Fit;
    }

    private void Fit()
    {
        if (desk == null)
            return;
        var top = far.PanelBottom + Gap;
        var bottom = near.PanelTop - (meters.Count > 0 ? Gap + MeterRow.DeskHeight + AboveMeters : Gap);
        this.Across(top, bottom - top);
        PotPlace.Across(PotTop, bottom - PotTop);
    }

    private void ShowPot(float seconds)
    {
        Stage.Tweens.KillAll(Pot);
        Pot.Active = HasStake;
        rosette.Active = guest == null;
        if (seconds > 0)
            Pot.FadeTo(ShowsPot ? 1 : 0, seconds);
        else
            Pot.Alpha = ShowsPot ? 1 : 0;
    }
}
