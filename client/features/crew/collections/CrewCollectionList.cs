/*
 * Shows a row for each of the player's collections that a crew member belongs to, and picks the
 * sentence above them. Show remembers the crew member, filters the collections and binds the rows.
 * FetchMembers fills in missing member totals and then runs Show again for whoever was remembered
 * last.
 */
using Game;

/// <summary>The collections to which a crew member belongs, or a sentence when there is none.</summary>
public sealed class CrewCollectionList : Component
{
    private readonly List<CrewCollectionMembershipDisplay> _rows = [];
    private SceneObject crewCollectionsListRootObj = null!;
    private Text crewCollectionDescTxt = null!;
    private ICrew? _crew;

    public void Show(ICrew? crew)
    {
        _crew = crew;
        var collections = GetAllCollectionsForCrew();
        crewCollectionDescTxt.Key = collections.Count == 0 ? "CrewInfoPopupCollectionsNotAMember" : "CrewInfoPopupCollectionsHeader";
        crewCollectionsListRootObj.SetActive(collections.Count > 0);
        // Rows are kept between calls and just the shortfall is created: going from 2 collections
        // to 3 makes one new row.
        while (_rows.Count < collections.Count)
            _rows.Add(Templates.Create<CrewCollectionMembershipDisplay>("CrewCollectionRow", crewCollectionsListRootObj));
        _rows.FillFixedComponents(collections, static (row, collection) => row.Bind(collection.name, collection.description,
            collection.TotalCrewOwned, collection.TotalCollectionCrew, collection.progress, collection.currentMilestone.goal));
    }

    /// <summary>Who belongs to the collections is told apart from them, and only once.</summary>
    public async Task FetchMembers()
    {
        var collections = Character.Get.cryoCollections;
        // A total of 0 is what a collection has before its members are compiled.
        if (!collections.Exists(collection => collection.TotalCollectionCrew == 0)) return;
        await CryoCollection.PopulateCandidatesAsync(collections);
        // Compiling takes several frames, so the component may be gone by now, or _crew may be
        // somebody else.
        if (!IsDestroyed) Show(_crew);
    }

    private List<CryoCollection> GetAllCollectionsForCrew() =>
        _crew is { } crew ? Character.Get.cryoCollections.FindAll(collection => collection.InCollection(crew)) : [];
}
