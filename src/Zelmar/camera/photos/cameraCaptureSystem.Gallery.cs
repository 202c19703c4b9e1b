/*
 * Lists the saved photos as small pictures and lets the player enlarge or delete them.
 * loadCaptures compares the folder with filesInFolder, list adds and removes slots to match, and a
 * routine then fills in one picture per frame. currentCaptureIndex points into captureList, with
 * -1 for no selection, so code that removes slots has to keep it in step. The large view shows
 * either a texture of its own or one borrowed from a slot, and that decides whether it may be
 * destroyed.
 */
namespace Zelmar;

public partial class cameraCaptureSystem
{
    /// <summary>One photo in the list.</summary>
    public class captureButtonInfo
    {
        public SceneObject slotGameObject;
        public Button button;
        public RawImage capture;
        /// <summary>Without its folder.</summary>
        public string fileName = "";
    }

    public SceneObject captureSlotPrefab;
    public ScrollView captureListScrollRect;
    public Scrollbar scrollBar;
    public SceneObject expandedCaptureMenu;
    public RawImage expandedCaptureImage;
    public Image expandButton, deleteButton;
    public Color disableButtonsColor, originalColor;

    public bool galleryOpened;
    public List<captureButtonInfo> captureList = new();
    public int currentCaptureIndex = -1;
    public bool canDelete, canExpand;
    /// <summary>As they were listed last.</summary>
    string[] filesInFolder = [];
    Routine listing;

    const int widthInList = 240;

    /// <summary>
    /// Guards the uses of the index, which is -1 without a selection and may lie past the end after
    /// slots are removed.
    /// </summary>
    bool isSelected => currentCaptureIndex >= 0 && currentCaptureIndex < captureList.Count;

    void hideGallery()
    {
        if (captureSlotPrefab) captureSlotPrefab.SetActive(false);
        if (expandedCaptureMenu) expandedCaptureMenu.SetActive(false);
        changeButtonsColor(false, false);
    }

    public void openCaptureGallery() => openOrCloseCapturesGallery(true);
    public void closeCaptureGallery() => openOrCloseCapturesGallery(false);

    public void openOrCloseCapturesGallery(bool state)
    {
        galleryOpened = state;
        if (state)
        {
            loadCaptures();
            return;
        }
        // Slots still without a picture stay in the list; the routine of the next loadCaptures
        // picks them up.
        StopRoutine(listing);
        unselect();
        if (expandedCaptureMenu) expandedCaptureMenu.SetActive(false);
    }

    // ---- the list

    /// <summary>
    /// The oldest photo first. Each takes a moment to read, so the pictures appear one by one.
    /// </summary>
    public void loadCaptures()
    {
        checkSettings();
        // A missing folder counts as empty. The name settles the order of files with the same
        // creation time, so that an unchanged folder gives the same sequence again and isn't taken
        // for a changed one.
        var found = Directory.Exists(currentSaveDataPath)
            ? new DirectoryInfo(currentSaveDataPath).GetFiles("*" + extension).OrderBy(static file => file.CreationTimeUtc)
            .ThenBy(static file => file.Name, StringComparer.Ordinal).Select(static file => file.Name).ToArray()
            : [];
        // Worked out before list overwrites filesInFolder, because the routine below still asks
        // for it a frame later.
        var isChanged = !found.SequenceEqual(filesInFolder);
        if (isChanged) list(found);
        // An earlier run may still be filling slots. Nothing is lost by stopping it, since the new
        // one looks for whichever slots still lack a picture.
        StopRoutine(listing);
        listing = StartRoutine(addPictures());

        IEnumerator addPictures()
        {
            if (isChanged)
            {
                yield return null; // by then the list has its new length
                resetListPosition();
            }
            // Searched afresh each round, as slots can disappear during the waiting frame.
            // addPicture either gives the slot a texture or removes it, so the loop comes to an
            // end.
            while (captureList.FindIndex(static slot => !slot.capture.Texture) is >= 0 and var next)
            {
                addPicture(next);
                yield return null;
            }
        }
    }

    /// <summary>
    /// Slots whose file is still there are kept with their pictures. With A, B, C listed and B, C,
    /// D found, A's slot is destroyed and D's is added at the end.
    /// </summary>
    void list(string[] found)
    {
        filesInFolder = found;
        // Backwards, so that a removal doesn't shift the slots still to be checked.
        for (var i = captureList.Count - 1; i >= 0; i--)
            if (!found.Contains(captureList[i].fileName)) destroyCaptureSlot(i);
        // Slots may have moved up, and the old index could now mean another photo.
        currentCaptureIndex = -1;
        foreach (var name in found.Except(captureList.ConvertAll(static slot => slot.fileName))) addCaptureSlot(captureList.Count, name);
    }

    void addPicture(int index)
    {
        var slot = captureList[index];
        if (read(slot.fileName) is var picture && picture)
        {
            slot.capture.Texture = smallCopyOf(picture);
            slot.capture.Enabled = true;
            // The full picture was needed only to make the small copy, which the slot keeps.
            SceneObject.Destroy(picture);
            return;
        }
        // A slot that goes from in front of the selected one moves it down by one: with 4 selected
        // and 2 removed, the same photo is now at 3.
        if (index == currentCaptureIndex) unselect();
        else if (index < currentCaptureIndex) currentCaptureIndex--;
        destroyCaptureSlot(index);
        forget(slot.fileName); // another program may only have it open: the next time it is looked for again
    }

    /// <summary>
    /// Keeps the remembered listing honest. If the file is still in the folder, the next
    /// loadCaptures sees a difference and lists it again; if it was deleted, both agree and no
    /// relisting is needed.
    /// </summary>
    void forget(string name) => filesInFolder = [.. filesInFolder.Where(other => other != name)];

    /// <summary>None when it is gone or damaged.</summary>
    Texture read(string name)
    {
        try
        {
            return GameFiles.Read(currentSaveDataPath + name) is { } photo ? Png.Decode(photo) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{name} cannot be read: {fault.Message}");
            return null;
        }
    }

    static Texture smallCopyOf(Texture picture)
    {
        // Source pixels per pixel of the copy, rounded down and at least 1, so that nothing is
        // enlarged. A 1920 x 1080 picture gives 8 and a copy of 240 x 135; one 1000 wide gives 4
        // and a copy 250 wide, a little over widthInList.
        var step = Math.Max(1, picture.Width / widthInList);
        var copy = new Texture(Math.Max(1, picture.Width / step), Math.Max(1, picture.Height / step)) { Repeats = false };
        for (var y = 0; y < copy.Height; y++)
            for (var x = 0; x < copy.Width; x++)
                for (var channel = 0; channel < 4; channel++)
                    copy.Pixels[(y * copy.Width + x) * 4 + channel] = meanOf(x * step, y * step, channel);
        copy.Changed();
        return copy;

        // Averages one channel over a block of step x step pixels, which lie row by row with four
        // values each. The sum needs an int: at step 8 it can reach 64 x 255 = 16320. The division
        // rounds down.
        byte meanOf(int left, int top, int channel)
        {
            var sum = 0;
            for (var y = top; y < top + step; y++)
                for (var x = left; x < left + step; x++) sum += picture.Pixels[(y * picture.Width + x) * 4 + channel];
            return (byte)(sum / (step * step));
        }
    }

    /// <summary>
    /// The index only numbers the object's name; the slot goes to the end of captureList whatever
    /// is passed.
    /// </summary>
    public captureButtonInfo addCaptureSlot(int index, string fileName)
    {
        var template = captureSlotPrefab.Transform;
        var made = SceneObject.Instantiate(captureSlotPrefab, template.Parent);
        // hideGallery has switched the template off, so the copy is switched on explicitly.
        made.SetActive(true);
        made.Transform.LocalScale = Vector3.One;
        made.Name = $"Capture Slot {index + 1}";
        var slot = made.GetComponent<captureSlot>().captureInfo;
        slot.fileName = fileName;
        slot.capture.Enabled = false; // until its picture is there
        captureList.Add(slot);
        return slot;
    }

    public void destroyCaptureSlot(int slotIndex)
    {
        var slot = captureList[slotIndex];
        captureList.RemoveAt(slotIndex);
        // smallCopyOf made this texture for the slot alone, so it is destroyed along with it.
        SceneObject.Destroy(slot.capture.Texture);
        slot.slotGameObject.SetActive(false);
        SceneObject.Destroy(slot.slotGameObject);
    }

    /// <summary>With a bar, to the top.</summary>
    void resetListPosition()
    {
        if (captureListScrollRect) captureListScrollRect.NormalizedPosition = new(0, scrollBar ? 1 : 0.5f);
        if (scrollBar) scrollBar.Value = 1;
    }

    // ---- one photo

    public void getSaveButtonSelected(Button button)
    {
        // A button that belongs to no slot gives -1, which clears the selection and disables both
        // actions.
        currentCaptureIndex = captureList.FindLastIndex(slot => slot.button == button);
        changeButtonsColor(isSelected, isSelected);
    }

    void unselect()
    {
        currentCaptureIndex = -1;
        changeButtonsColor(false, false);
    }

    /// <summary>
    /// Colour and permission change together, so that a button shown as disabled has no effect:
    /// deleteCapture asks canDelete, and expandCapture asks canExpand.
    /// </summary>
    public void changeButtonsColor(bool delete, bool expand)
    {
        if (deleteButton) deleteButton.Color = delete ? originalColor : disableButtonsColor;
        if (expandButton) expandButton.Color = expand ? originalColor : disableButtonsColor;
        canDelete = delete;
        canExpand = expand;
    }

    public void expandCapture()
    {
        if (isSelected && canExpand) showLarge();
    }

    /// <summary>From the file: the list holds small copies.</summary>
    void showLarge()
    {
        var before = expandedCaptureImage.Texture;
        var (slot, large) = (captureList[currentCaptureIndex], read(captureList[currentCaptureIndex].fileName));
        // When the file can't be read, the slot's small copy is borrowed for the large view.
        expandedCaptureImage.Texture = large ? large : slot.capture.Texture;
        // The previous texture is destroyed unless a slot still uses it, as it does after a
        // borrowing; destroying that one would blank its picture in the list.
        if (before && !captureList.Exists(other => other.capture.Texture == before)) SceneObject.Destroy(before);
        expandedCaptureMenu.SetActive(true);
    }

    public void expandNextCapture() => expandOther(1);
    public void expandPreviousCapture() => expandOther(-1);

    void expandOther(int step)
    {
        if (!galleryOpened || captureList.Count == 0) return;
        // Adding the count keeps the sum from going negative, and the remainder wraps it. With
        // five photos, back from 0 gives (0 - 1 + 5) % 5 = 4, and on from 4 gives 10 % 5 = 0.
        currentCaptureIndex = (currentCaptureIndex + step + captureList.Count) % captureList.Count;
        showLarge();
    }

    public void closeExpandCaptureMenu() => changeButtonsColor(false, false);

    // ---- deleting

    public void deleteCapture()
    {
        if (!isSelected || !canDelete) return;
        deleteSelected();
        unselect();
    }

    /// <summary>Goes on to the next photo, or to the one before it.</summary>
    public void deleteExpandedCapture()
    {
        if (!isSelected) return;
        Log.Write($"{currentCaptureIndex}");
        deleteSelected();
        if (captureList.Count == 0)
        {
            unselect();
            expandedCaptureMenu.SetActive(false);
            return;
        }
        // The next photo has moved into the deleted one's index. After the last of five is
        // deleted, index 4 becomes 3. If the deletion failed, nothing has moved and the same photo
        // is shown again.
        currentCaptureIndex = Math.Min(currentCaptureIndex, captureList.Count - 1);
        showLarge();
    }

    /// <summary>
    /// The file goes first and the slot only after that, so a photo that can't be deleted stays in
    /// the list. The selection isn't touched here; callers settle it, because they want different
    /// things afterwards.
    /// </summary>
    void deleteSelected()
    {
        checkSettings();
        var name = captureList[currentCaptureIndex].fileName;
        try
        {
            // A file that is already gone counts as deleted, and its slot is removed all the same.
            if (File.Exists(currentSaveDataPath + name)) File.Delete(currentSaveDataPath + name);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} cannot be deleted: {fault.Message}");
            Notices.Tell("The photo could not be deleted: its file is blocked.");
            return;
        }
        forget(name);
        destroyCaptureSlot(currentCaptureIndex);
        resetListPosition();
    }
}

/// <summary>On the template of a photo in the list.</summary>
public class captureSlot : Component
{
    public cameraCaptureSystem gallery;
    public cameraCaptureSystem.captureButtonInfo captureInfo = new();

    /// <summary>
    /// The button serves as the key: getSaveButtonSelected looks up the slot that holds this same
    /// one.
    /// </summary>
    public void select() => gallery.getSaveButtonSelected(captureInfo.button);
}
