using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>Makes a modal when it is first opened in a scene.</summary>
public delegate BaseModal ModalSource();

public static class ModalTemplates
{
    /// <summary>Lets a modal be opened by its name. Each feature adds its own.</summary>
    public static void Modal<T>(this Catalog catalog, string name) where T : BaseModal, new() =>
        catalog.Add<ModalSource>(name, static () => new T());
}

/// <summary>
/// The stack of everything that opens over a screen: dialogs, popups, sheets, toasts. There is one instance of each name, kept until the
/// scene changes, and what was opened last lies on top. Features open their modals by name, or through an opener of their own:
/// <code>ModalManager.I.OpenModal(ModalNames.StoreModal, new StoreModalData { … });</code>
/// </summary>
public sealed class ModalManager : Singleton<ModalManager>
{
    // By order of opening, so that the last one is the top one.
    private readonly SortedList<int, BaseModal> activeModals = [];
    private readonly Dictionary<string, BaseModal> cachedModals = [];
    private int modalZOrder;

    /// <summary>Where short messages rise to, from the window's middle. A screen whose middle is elsewhere says so while it is there.</summary>
    public Func<Vector2> FindMessagePlace { get; set; } = UsualMessagePlace;

    /// <summary>The same for what may stay for long. In the lobby it lies on the picture of a place, where nothing is to be read.</summary>
    public Func<Vector2> FindNoticePlace { get; set; } = UsualMessagePlace;

    public static readonly Func<Vector2> UsualMessagePlace = static () => new(0, 150);

    /// <summary>Where toasts show up, counted as the page's own places are; null for the page's upper edge. A screen with something
    /// in use there says so while it is there.</summary>
    public Func<SKRect?> FindToastPlace { get; set; } = PageTop;

    public static readonly Func<SKRect?> PageTop = static () => null;

    // The manager's own node is the layer that the modals lie on.
    protected override void Build() => Inset = 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Scenes.Changed += OnSceneChange;
    }

    protected override void OnDestroy()
    {
        Stage.Scenes.Changed -= OnSceneChange;
        Reload();
        base.OnDestroy();
    }

    public void OpenModal(string name, ModalData? data = null)
    {
        if (Stage.Catalog.Find<ModalSource>(name) is { } template)
            OpenModalByTemplate(name, template, data);
        else
            Stage.Log.Write(LogLevel.Error, $"Failed to read the resource for {name}");
    }

    /// <summary>Opens a modal whose making is known only to the caller. The name is what it is found and closed by.</summary>
    public void OpenModalByTemplate(string name, ModalSource template, ModalData? data = null)
    {
        var modal = GetModal(name, template);
        SetModalForOpening(modal);
        if (data != null)
            data.Name = name;
        try
        {
            modal.Initialize(data);
        }
        catch
        {
            // Half a dialog could neither be used nor closed. The next opening makes a new one.
            cachedModals.Remove(name);
            modal.DestroyNow();
            throw;
        }
        // What it was opened with may have been reason enough to close again.
        if (IsModalOpen(modal))
            modal.Show();
    }

    public void CloseModal(BaseModal modal)
    {
        var place = activeModals.IndexOfValue(modal);
        if (place < 0)
            return;
        var key = activeModals.GetKeyAtIndex(place);
        modal.IsLeaving = true;
        if (Stage.Input.Focus is Node focused && focused.IsInside(modal))
            Stage.Input.SetFocus(null);
        modal.Hide();
        activeModals.Remove(key);
        // What was opened from a list on it leaves with it.
        foreach (var opened in activeModals.Values.OfType<OpenedPage>().Where(page => page.List?.IsInside(modal) == true).ToArray())
            CloseModal(opened);
    }

    public void CloseModalByName(string name)
    {
        if (activeModals.Values.FirstOrDefault(modal => modal.Name == name) is { } open)
            CloseModal(open);
    }

    public void CloseTopModal()
    {
        if (TopModal is { } top)
            CloseModal(top);
    }

    public void CloseAllModals(bool excludeStubborn = false)
    {
        foreach (var modal in activeModals.Values.ToArray())
            if (!(excludeStubborn && modal.stubborn))
                CloseModal(modal);
    }

    public void CloseAndDestroyModal(string name)
    {
        CloseModalByName(name);
        DestroyCachedModal(name);
    }

    /// <summary>The next opening makes a new instance.</summary>
    public void DestroyCachedModal(string name)
    {
        if (cachedModals.Remove(name, out var modal))
            modal.Destroy();
    }

    public int OpenCount => activeModals.Count;

    /// <summary>All that is open, the top one last.</summary>
    internal IEnumerable<BaseModal> OpenModals => activeModals.Values;

    public bool IsModalOpen() => OpenCount > 0;

    /// <summary>Something stands before the screen, and not only a word that passes by.</summary>
    public bool IsScreenCovered => TopModal != null;

    /// <summary>What the screen shows cannot be read now.</summary>
    public bool IsScreenHidden => activeModals.Values.Any(static modal => modal.HidesScreen);

    public bool IsModalOpen(BaseModal modal) => activeModals.ContainsValue(modal);

    public bool IsModalOpenByName(string name) =>
        activeModals.Values.Any(modal => string.Equals(modal.Name, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Also true while it is on its way out.</summary>
    public bool IsModalOnScreen(string name) => cachedModals.GetValueOrDefault(name) is { IsAlive: true, Parent: not null };

    public bool IsTopModal(BaseModal modal) => TopModal == modal;

    /// <summary>Nothing lies over the page, not even a friend's banner. What is explained there would keep it in the dark, and steps aside.</summary>
    public bool IsInFront(BaseModal page) => IsTopModal(page) && !IsModalOnScreen(ModalNames.GameToast);

    /// <summary>Closes and forgets every modal at once, as a new scene does.</summary>
    public void Reload()
    {
        activeModals.Clear();
        foreach (var modal in cachedModals.Values.ToArray())
            modal.DestroyNow();
        cachedModals.Clear();
    }

    /// <summary>Nothing lives on in any modal. Only a new scene can follow.</summary>
    public void Darken()
    {
        foreach (var modal in cachedModals.Values.ToArray())
            modal.Active = false;
    }

    /// <summary>A modal that is destroyed, by whomever, is no longer open.</summary>
    internal void Forget(BaseModal modal)
    {
        if (activeModals.IndexOfValue(modal) is >= 0 and var place)
            activeModals.RemoveAt(place);
    }

    private BaseModal? TopModal => activeModals.Values.LastOrDefault(static modal => !modal.PassesBy);

    private void OnSceneChange(string? before, string now) => Reload();

    private BaseModal GetModal(string name, ModalSource template)
    {
        if (cachedModals.TryGetValue(name, out var kept) && kept.IsAlive)
            return kept;
        var made = template();
        made.Name = name;
        return cachedModals[name] = made;
    }

    private void SetModalForOpening(BaseModal modal)
    {
        Forget(modal);
        // Also brings one to the front that is open already.
        Children.Add(modal);
        // Half under a page that opens beside its list, a toast could not be read.
        if (modal is OpenedPage)
            Children.Add(OpenModals.Where(static other => other.PassesBy));
        modal.IsLeaving = false;
        // Enter must not press again the button that opened it.
        if (!modal.PassesBy)
            Stage.Input.SetFocus(null);
        modal.Active = true;
        activeModals.Add(modal.Opening = ++modalZOrder, modal);
        ComeFirstForBackKey();
    }

    /// <summary>Escape belongs to the top modal before the scene below hears of it.</summary>
    internal void ComeFirstForBackKey()
    {
        var handlers = Stage.Input.BackHandlers;
        handlers.Remove(OnBackKey);
        handlers.Add(OnBackKey);
    }

    private bool OnBackKey()
    {
        if (TopModal == null)
            return false;
        EventManager.I.TriggerEvent(EventType.BackButtonPressed);
        return true;
    }
}
