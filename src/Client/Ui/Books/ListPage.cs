using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// Acts on a page with a list from which other pages are opened. Where the window is wide enough they stand beside it: the list glides aside and
/// stays in use. Of several the last one shows, and gives the place back when it closes.
/// </summary>
/// <param name="page">What glides.</param>
/// <param name="opened">The names of the modals that are opened from it, each an <see cref="OpenedPage"/>.</param>
public sealed class ListPage(Node page, params string[] opened) : Node
{
    private const float GlideSeconds = .24f;

    private Tween? glide;
    private bool hadRoom;

    /// <summary>What stands beside the list now.</summary>
    public OpenedPage? Beside { get; private set; }

    /// <summary>Another page stands there, or none any more.</summary>
    public event Action? Changed;

    internal bool HasMainButton => page.FindAll<Button>().Any(static button => button is { IsActive: true, Kind: ButtonKind.Main });

    /// <summary>Free below the page, where the lobby has its menu.</summary>
    internal float Foot => Stage.Size.Y - page.ToStage(new Vector2(0, page.Height)).Y;

    /// <summary>The list that a modal is opened from: nothing lies over it but what came from there, too.</summary>
    internal static ListPage? FindFor(OpenedPage modal) => modal.Stage.Root.FindAll<ListPage>().FirstOrDefault(list => list.Opens(modal));

    protected override void Build() => IgnoreLayout = true;

    protected override void OnDisable()
    {
        base.OnDisable();
        Show(null);
        GlideTo(0, atOnce: true);
    }

    protected override void Update()
    {
        var hasRoom = Book.HasRoom;
        var open = ModalManager.I.OpenModals.OfType<OpenedPage>().Where(modal => modal.List == this).ToArray();
        foreach (var modal in open)
            modal.IsAside = hasRoom && modal != open[^1];
        if (Show(hasRoom ? open.LastOrDefault() : null))
            // What happens because the window is dragged happens at once.
            GlideTo(Beside != null ? Book.ToNext / 2 : 0, atOnce: hasRoom != hadRoom);
        hadRoom = hasRoom;
    }

    private bool Opens(OpenedPage modal)
    {
        if (!IsActive || !opened.Contains(modal.Name))
            return false;
        var over = ModalManager.I.OpenModals.LastOrDefault(other => other != modal && !other.PassesBy && (other as OpenedPage)?.List != this);
        return over == null || IsInside(over);
    }

    private bool Show(OpenedPage? modal)
    {
        if (Beside == modal)
            return false;
        Beside = modal;
        Changed?.Invoke();
        return true;
    }

    private void GlideTo(float away, bool atOnce)
    {
        glide?.Kill();
        if (atOnce)
            Move(away);
        else
            glide = Tween.Value(() => page.End, away, GlideSeconds, Move).With(Eases.OutCubic).For(page);
    }

    private void Move(float away) => (page.Start, page.End) = (-away, away);
}
