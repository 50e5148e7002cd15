using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>A whole page that is opened from a list, and stands beside it where the window is wide enough. See <see cref="ListPage"/>.</summary>
public abstract class OpenedPage : BaseModal
{
    private const float GiveWaySeconds = .18f;

    private readonly Surface? room;

    protected OpenedPage()
    {
        isFullScreenModal = true;
        room = Surface;
    }

    /// <summary>The list that it was opened from. None if it came from elsewhere: then it has the whole window.</summary>
    internal ListPage? List { get; private set; }

    protected bool IsBeside { get; private set; }

    /// <summary>One main button is enough for both columns: that of the list, if it has any.</summary>
    protected ButtonKind MainKind => IsBeside && List!.HasMainButton ? ButtonKind.Second : ButtonKind.Main;

    /// <summary>Free round the page while it stands beside its list.</summary>
    protected virtual Edges MarginBeside => default;

    /// <summary>Another page from the same list has its place for now.</summary>
    internal bool IsAside
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            container.TakesInput = !value;
            container.FadeTo(value ? 0 : 1, GiveWaySeconds);
            OnAside(value);
        }
    }

    public override void Show()
    {
        List = ListPage.FindFor(this);
        IsAside = false;
        TakePlace();
        base.Show();
    }

    /// <summary>The window may be dragged at any moment.</summary>
    protected override void Update()
    {
        base.Update();
        if (!ModalManager.I.IsModalOpen(this))
            return;
        if (IsBeside && List is { IsActive: false })
            CloseModal();
        else
            TakePlace();
    }

    /// <summary>The page has come to stand beside its list, or has got the whole window.</summary>
    protected virtual void OnTakePlace()
    {
    }

    /// <summary>The page has given way to another one, or is there again.</summary>
    protected virtual void OnAside(bool isAside)
    {
    }

    private void TakePlace()
    {
        if (IsBeside == (List is { IsActive: true } && Book.HasRoom))
            return;
        IsBeside = !IsBeside;
        Surface = IsBeside ? null : room;
        darkBackground!.Active = !IsBeside;
        var margin = IsBeside ? MarginBeside : default;
        var aside = IsBeside ? Book.ToNext / 2 : 0;
        (container.Start, container.End) = (aside + margin.Left, margin.Right - aside);
        (container.Top, container.Bottom) = (margin.Top, margin.Bottom + (IsBeside ? List!.Foot : 0));
        container.Find<IconButton>("Back")?.Icon = IsBeside ? Icons.Close : Icons.ArrowLeft;
        OnTakePlace();
    }
}
