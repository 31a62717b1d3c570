namespace Core.Platform.SDK.Groups;

/// <summary>The platform's groups of players: who is in them, which there are, and what their officers can change.</summary>
public sealed class GroupsService(PlatformService platform, IPlatformRequester requester)
{
    private string Own => $"/object/group-users/{platform.User.id}";

    public Promise<GroupUser> GetUser(long gamerTag) => Ask<GroupUser>(Method.GET, $"/object/group-users/{gamerTag}");

    public Promise<Group> GetGroup(long group) => Ask<Group>(Method.GET, Path(group));

    public Promise<EmptyResponse> DisbandGroup(long group) => Ask<EmptyResponse>(Method.DELETE, Path(group));

    public Promise<GroupMembershipResponse> JoinGroup(long group) => Ask<GroupMembershipResponse>(Method.POST, $"{Own}/join", new GroupMembershipRequest(group));

    public Promise<GroupMembershipResponse> LeaveGroup(long group) => Ask<GroupMembershipResponse>(Method.DELETE, $"{Own}/join", new GroupMembershipRequest(group));

    public Promise<EmptyResponse> Petition(long group) => Ask<EmptyResponse>(Method.POST, $"{Path(group)}/petition", "");

    public Promise<GroupSearchResponse> GetRecommendations() => Ask<GroupSearchResponse>(Method.GET, $"{Own}/recommended");

    /// <summary>Finds groups. What is not given doesn't matter.</summary>
    public Promise<GroupSearchResponse> Search(string? name = null, List<string>? enrollmentTypes = null, bool? hasSlots = null, long? scoreMin = null,
        long? scoreMax = null, string? sortField = null, int? sortValue = null, int? offset = null, int? limit = null)
    {
        var query = "";
        if (!string.IsNullOrEmpty(name)) query = AddQuery(query, "name", name);
        if (offset is not null) query = AddQuery(query, "offset", $"{offset}");
        if (limit is not null) query = AddQuery(query, "limit", $"{limit}");
        if (enrollmentTypes is not null) query = AddQuery(query, "enrollmentTypes", string.Join(',', enrollmentTypes));
        if (hasSlots is not null) query = AddQuery(query, "hasSlots", $"{hasSlots}");
        if (scoreMin is not null) query = AddQuery(query, "scoreMin", $"{scoreMin}");
        if (scoreMax is not null) query = AddQuery(query, "scoreMax", $"{scoreMax}");
        if (!string.IsNullOrEmpty(sortField)) query = AddQuery(query, "sortField", sortField);
        if (sortValue is not null) query = AddQuery(query, "sortValue", $"{sortValue}");
        return Ask<GroupSearchResponse>(Method.GET, $"{Own}/search?{query}");
    }

    public Promise<GroupCreateResponse> CreateGroup(GroupCreateRequest request) => Ask<GroupCreateResponse>(Method.POST, $"{Own}/group", request);

    /// <summary>Asks whether a name and a tag are still free.</summary>
    public Promise<AvailabilityResponse> CheckAvailability(string? name, string? tag)
    {
        var query = name is null ? "" : AddQuery("", "name", name);
        if (tag is not null) query = AddQuery(query, "tag", tag);
        return Ask<AvailabilityResponse>(Method.GET, $"{Own}/availability?{query}");
    }

    public Promise<EmptyResponse> SetMotd(long group, string motd) => Change(group, new UpdateGroupMotd(motd));
    public Promise<EmptyResponse> SetSlogan(long group, string slogan) => Change(group, new UpdateGroupSlogan(slogan));
    public Promise<EmptyResponse> SetEnrollmentType(long group, string enrollmentType) => Change(group, new UpdateGroupEnrollmentType(enrollmentType));
    public Promise<EmptyResponse> SetRequirement(long group, long requirement) => Change(group, new UpdateGroupRequirement(requirement));

    public Promise<GroupMembershipResponse> Kick(long group, long gamerTag) => Ask<GroupMembershipResponse>(Method.DELETE, $"{Path(group)}/member", new KickRequest(gamerTag));

    public Promise<EmptyResponse> SetRole(long group, long gamerTag, string role) => Ask<EmptyResponse>(Method.PUT, $"{Path(group)}/role", new RoleChangeRequest(gamerTag, role));

    private static string Path(long group) => $"/object/groups/{group}";

    private static string AddQuery(string query, string key, string value) => $"{query}{(query.Length == 0 ? "" : "&")}{key}={Uri.EscapeDataString(value)}";

    private Promise<EmptyResponse> Change(long group, object change) => Ask<EmptyResponse>(Method.PUT, Path(group), change);

    private Promise<T> Ask<T>(Method method, string path, object? body = null) => requester.Request<T>(method, path, body, true);
}
