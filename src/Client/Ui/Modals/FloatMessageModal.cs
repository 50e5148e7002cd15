using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

public sealed class FloatMessageModalData : ModalData
{
    public string message = "";
    public float waitTime = .5f;

    /// <summary>For what is so for a while: it stands where it covers nothing, as long as it is true.</summary>
    public Func<bool>? staysWhile;

    /// <summary>It speaks of the turn that is on: over the next dice it would be wrong.</summary>
    public bool isOfTurn;
}

/// <summary>A word that rises over the screen and goes by itself. It takes no clicks.</summary>
public sealed class FloatMessageModal : BaseModal
{
    private const float RiseSeconds = 1, GrowSeconds = .15f, LookSeconds = .2f;

    private readonly Locale message = new() { Style = Styles.Label, Align = Align.Center };
    private readonly Row plate = new() { MaxWidth = 560, Surface = new ToastSurface() };
    private Sequence? move;
    private bool isLasting;

    protected internal override bool PassesBy => true;

    internal bool IsOfTurn { get; private set; }

    protected override void Build()
    {
        plate.Children.Add(message);
        Children.Add(container = plate);
    }

    public override void Initialize(ModalData? data)
    {
        var told = (FloatMessageModalData)data!;
        message.SetLocaleText(told.message);
        // The message before this one may still be on its way.
        move?.Kill();
        (isLasting, IsOfTurn) = (told.staysWhile != null, told.isOfTurn);
        // It belongs to the table, and must not hide what a dialog over that asks.
        if (IsOfTurn)
            SiblingIndex = 0;
        (plate.MinHeight, plate.Padding) = isLasting ? (44, (26, 6)) : (60, (26, 14));
        TakePlace();
        container.Shift = new Vector2(0, isLasting ? 0 : -Shift.Y);
        container.Scale = new Vector2(.5f, .55f);
        move = new Sequence()
            .Join(container.ShiftTo(Vector2.Zero, RiseSeconds).With(Eases.OutQuart))
            .Join(container.ScaleTo(1, GrowSeconds))
            .CallAt(RiseSeconds + told.waitTime, () => CloseUnless(told.staysWhile));
    }

    private void CloseUnless(Func<bool>? stays)
    {
        if (stays?.Invoke() == true)
            move = new Sequence().CallAt(LookSeconds, () => CloseUnless(stays));
        else
            CloseModal();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Stage.Resized += TakePlace;
    }

    protected override void OnDisable()
    {
        Stage.Resized -= TakePlace;
        base.OnDisable();
    }

    private void TakePlace() => Shift = isLasting ? ModalManager.I.FindNoticePlace() : ModalManager.I.FindMessagePlace();

    public override void Show() => Active = true;

    public override void Hide() => HideDone();

    public override void HideDone()
    {
        move?.Kill();
        LeaveLayer();
    }
}
